import { memo } from 'react';
import { Text, View } from 'react-native';
import { mirrored } from '@/editor/rows/mirrored';
import { FROM_LEFT_SIDE, type Sided, startsAtRight } from '@/editor/rows/rowSides';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { Icon } from '@/ui/Icon';
import type { CardMark } from './cardMarks';
import { BESIDE_STICKER } from './stickerRoom';

type MarksLineProps = {
  marks: readonly CardMark[];
  /** When the note was written, where that is shown. */
  time: string | null;
  /** Hides the time and keeps its space, so that the note stays in its place. */
  hidesTime: boolean;
  /** A sticker lies over the corner of the card. */
  hasSticker: boolean;
  /** Where the title below begins, and so do the marks. */
  side?: Sided;
};

/** The small marks above a note: shared, pinned, repeating, written at. */
export const MarksLine = memo(function MarksLine({
  marks,
  time,
  hidesTime,
  hasSticker,
  side = FROM_LEFT_SIDE,
}: MarksLineProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const isFromRight = startsAtRight(side);
  const spoken = marks.map((mark) => mark.spoken);
  if (time && !hidesTime) spoken.push(`Written at ${time}`);
  return (
    <View
      accessible
      role="note"
      aria-label={spoken.join('. ')}
      aria-hidden={spoken.length === 0}
      style={[mirrored(styles.line, side), hasSticker && mirrored(BESIDE_STICKER, side)]}
    >
      {marks.map(({ text, icon, tone }) => (
        <View key={icon} style={styles.mark}>
          <Icon fallback={icon} size={11} color={tone.text} />
          <Text style={[styles.text, { color: tone.text }]}>{text}</Text>
        </View>
      ))}
      {time && (
        <Text style={[styles.time, hidesTime && { opacity: 0 }]}>
          {marks.length > 0 && !isFromRight && <Text style={styles.dot}>· </Text>}
          {time}
          {marks.length > 0 && isFromRight && <Text style={styles.dot}> ·</Text>}
        </Text>
      )}
    </View>
  );
});

const themed = makeStyles(({ brand, colors }) => {
  const small = { fontSize: 11, lineHeight: 14 };
  return {
    line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 10, rowGap: 4, marginBottom: 8 },
    mark: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    text: { ...brand.secondaryStrong, ...small, letterSpacing: 0.8 },
    time: {
      ...brand.metadataMedium,
      ...small,
      letterSpacing: 0.3,
      color: colors.secondary,
      userSelect: 'none',
    },
    dot: { color: colors.outline },
  };
});
