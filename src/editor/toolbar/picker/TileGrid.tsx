import type { ReactNode } from 'react';
import { Pressable, Text, useWindowDimensions, View } from 'react-native';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import { PinGlyph, TimelineGlyph } from './glyphs';
import { PickerTitle } from './PickerTitle';
import { pickBlock } from './pickBlock';
import { PICKER_MARGIN } from './pickerMargin';
import type { Tile } from './tiles';

const MOST_COLUMNS = 5;
/** The longest label in one line, with some air. */
const LABEL_WIDTH = 71;
const LARGEST_LABEL = 1.3;

/** As many columns as leave every label whole. */
function useTileWidth(): `${number}%` {
  const { width, fontScale } = useWindowDimensions();
  const room = Math.min(width, SPACE.maxColumn) - 2 * PICKER_MARGIN;
  const columns = Math.floor(room / (LABEL_WIDTH * Math.min(fontScale, LARGEST_LABEL)));
  return `${100 / Math.min(Math.max(columns, 1), MOST_COLUMNS)}%`;
}

type TileGridProps = {
  title: string;
  tiles: readonly Tile[];
  /** Stands beside the title. */
  aside?: ReactNode;
};

export function TileGrid({ title, tiles, aside }: TileGridProps) {
  const styles = themed(useTheme());
  const width = useTileWidth();
  if (tiles.length === 0) return null;
  return (
    <View>
      <View style={styles.head}>
        <PickerTitle text={title} />
        {aside}
      </View>
      <View style={styles.grid}>
        {tiles.map((tile) => (
          <Pressable
            key={tile.kind}
            role="button"
            aria-label={`Add ${tile.label}`}
            style={({ pressed }) => [styles.tile, { width }, pressed && styles.pressed]}
            onPress={() => pickBlock(tile.kind)}
          >
            <View style={styles.face} aria-hidden>
              <Face tile={tile} />
            </View>
            <Text style={styles.label} numberOfLines={1} maxFontSizeMultiplier={LARGEST_LABEL}>
              {tile.label}
            </Text>
          </Pressable>
        ))}
      </View>
    </View>
  );
}

function Face({ tile: { kind, md, fallback, letters, color } }: { tile: Tile }) {
  const theme = useTheme();
  const { colors } = theme;
  const ink = color ?? (kind === 'checklist' ? colors.accentText : colors.text);
  if (md) return <Icon md={md} size={22} color={ink} />;
  if (fallback) return <Icon fallback={fallback} size={22} color={ink} />;
  if (kind === 'location') return <PinGlyph color={ink} />;
  if (kind === 'timeline') return <TimelineGlyph color={ink} dots={colors.accentText} />;
  return (
    <Text style={[themed(theme).letters, { color: ink }]} allowFontScaling={false}>
      {letters}
    </Text>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  head: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12 },
  tile: { alignItems: 'center', gap: 4, borderRadius: 12 },
  pressed: { opacity: 0.6, transform: [{ scale: 0.96 }] },
  face: {
    width: 50,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors.groupedBackground,
  },
  letters: { ...brand.secondaryStrong, fontSize: 18, lineHeight: 24 },
  label: { ...brand.secondary, fontSize: 13, lineHeight: 18, color: colors.text },
}));
