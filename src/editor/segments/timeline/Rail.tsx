import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { mirrored } from '@/editor/rows/mirrored';
import type { Sided } from '@/editor/rows/rowSides';
import { useAccent, useTheme } from '@/theme/useTheme';

/** How far a row's text stands from the rows around it. */
export const ROW_PADDING = 5;
const DOT = 8;
const GAP = 3;

type RailProps = { row: Sided; isFirst: boolean; isLast: boolean };

/** The dot of a row, beside its first line, and the line that joins it to its neighbours. */
export function Rail({ row, isFirst, isLast }: RailProps) {
  const { content, colors } = useTheme();
  const accent = useAccent();
  const { fontScale } = useWindowDimensions();
  const top = ROW_PADDING + (content.body.lineHeight * fontScale - DOT) / 2;
  const line = [styles.line, { backgroundColor: colors.divider }];
  return (
    <View style={mirrored(styles.rail, row)} aria-hidden>
      {!isFirst && <View style={[line, { top: 0, height: top - GAP }]} />}
      <View style={[styles.dot, { marginTop: top, backgroundColor: accent }]} />
      {!isLast && <View style={[line, { top: top + DOT + GAP, bottom: 0 }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { width: 14, marginRight: 6, alignItems: 'center' },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2 },
  line: { position: 'absolute', left: 6, width: 2 },
});
