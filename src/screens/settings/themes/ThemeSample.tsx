import { type StyleProp, Text, type TextStyle, useWindowDimensions, View } from 'react-native';
import { Wordmark } from '@/brand/Wordmark';
import { TIERS } from '@/theme/catalogue/gemTiers';
import type { ThemeDef } from '@/theme/catalogue/themeDef';
import { makeStyles } from '@/theme/makeStyles';
import { useDrawings } from '@/theme/marks/useDrawings';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { Icon } from '@/ui/Icon';
import { CappedText } from '@/ui/text/CappedText';
import { useVoiceOf } from '@/voice/say';
import { partOfDay } from '@/voice/voice';
import { useTicked } from './tickBeat';

/** The largest text size in a card: each of its texts has one line. */
export const LARGEST = 1.3;

type ThemeSampleProps = {
  def: ThemeDef;
  /** The card's index. */
  place: number;
  selected: boolean;
  /** For a holiday theme, until when it is available. */
  note: string | null;
};

/** A theme's look, its name, and a greeting in its voice. */
export function ThemeSample({ def, place, selected, note }: ThemeSampleProps) {
  const theme = useTheme();
  const { colors } = theme;
  const styles = themed(theme);
  const font = useUIFont();
  const { greetings, itemPlaceholders } = useVoiceOf(def.id, true);
  const [first = '', second = first] = itemPlaceholders;
  return (
    <>
      <View>
        <Wordmark size={13} color={colors.text} accent={colors.accent} />
        <Line style={styles.greeting} text={greetings[partOfDay(new Date().getHours())]} />
      </View>
      <View style={styles.items}>
        <TickingItem place={place} text={first} />
        <Item done={false} text={second} />
      </View>
      <View>
        <View style={[styles.foot, !selected && styles.wrapped]}>
          <Line style={[font('600', 14, 19), styles.name]} text={def.name} />
          {def.seasonal?.kind === 'season' && (
            <Text allowFontScaling={false} style={[font('500', 10, 15), styles.tag]}>
              Seasonal
            </Text>
          )}
          {selected && (
            <View style={styles.end}>
              <Icon md="check-circle" size={18} color={colors.accent} />
            </View>
          )}
        </View>
        {note && <Line style={[font('500', 11, 15), styles.note]} text={note} />}
        {def.gem && <Rarity {...TIERS[def.gem]} />}
      </View>
    </>
  );
}

type LineProps = { text: string; style: StyleProp<TextStyle> };

const Line = ({ text, style }: LineProps) => (
  <CappedText style={style} maxScale={LARGEST} numberOfLines={1}>
    {text}
  </CappedText>
);

function TickingItem({ place, text }: { place: number; text: string }) {
  return <Item done={useTicked(place)} text={text} />;
}

function Item({ done, text }: { done: boolean; text: string }) {
  const theme = useTheme();
  const { colors, plus } = theme;
  const styles = themed(theme);
  const { fontScale } = useWindowDimensions();
  const drawings = useDrawings(plus !== null);
  return (
    <View style={styles.item}>
      {plus && drawings && (
        <drawings.PlusCheck
          style={plus.check}
          done={done}
          size={15 * Math.min(fontScale, LARGEST)}
          fill={colors.accent}
          ink={colors.onAccent}
          ring={colors.outline}
        />
      )}
      <Line style={[styles.text, done && styles.done]} text={text} />
    </View>
  );
}

function Rarity({ label, colour }: { label: string; colour: string }) {
  const styles = themed(useTheme());
  const font = useUIFont();
  return (
    <View style={[styles.rarity, { borderColor: colour }]}>
      <View style={[styles.dot, { backgroundColor: colour }]} />
      <Line style={[font('600', 9, 13), { color: colour }]} text={label.toUpperCase()} />
    </View>
  );
}

const themed = makeStyles(({ brand, colors }) => ({
  greeting: {
    ...brand.metadata,
    marginTop: 2,
    fontSize: 10,
    lineHeight: 14,
    color: colors.secondary,
  },
  items: { gap: 5 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { ...brand.metadata, flex: 1, fontSize: 11, lineHeight: 15, color: colors.text },
  done: { color: colors.doneText },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  // On the smallest phones a season's tag has its own line.
  wrapped: { flexWrap: 'wrap', rowGap: 2 },
  name: { flexShrink: 1, color: colors.text },
  tag: {
    paddingHorizontal: 6,
    borderRadius: 8,
    overflow: 'hidden',
    color: colors.accentText,
    backgroundColor: colors.accentSoft,
  },
  end: { flexGrow: 1, alignItems: 'flex-end' },
  note: { color: colors.accentText },
  rarity: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 4,
    marginTop: 3,
    paddingHorizontal: 6,
    borderWidth: 1,
    borderRadius: 8,
  },
  dot: { width: 5, height: 5, borderRadius: 3 },
}));
