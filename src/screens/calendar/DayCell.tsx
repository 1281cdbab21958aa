import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { FIRST_STOP } from '@/ui/roving/types';
import { DayRing, DaySquiggle, OpenWave, TodayLoop } from './DayInk';
import { type DayMarks, dayLabel } from './dayMarks';

type DayCellProps = DayMarks & {
  day: DayKey;
  today: DayKey;
  /** How far the text follows the phone's text size. */
  scale: number;
  /** How often the loop around today was redrawn. */
  drawn: number;
  onPress: (day: DayKey) => void;
};

/** A day of the month with its mark. A month has thirty of them, so each is as few views as can be. */
export const DayCell = memo(function DayCell(cell: DayCellProps) {
  const { day, today, scale, drawn, onPress, notes, hasPage } = cell;
  const styles = themed(useTheme());
  const { size, box, figure } = sizesAt(scale);
  const isToday = day === today;
  const isWritten = day < today && notes !== null;
  return (
    <View role="cell" style={styles.cell}>
      <Pressable
        role="button"
        aria-label={dayLabel(day, today, { notes, hasPage })}
        {...(isToday && FIRST_STOP)}
        onPress={() => onPress(day)}
        style={[styles.day, box]}
      >
        <Text
          allowFontScaling={false}
          style={[styles.number, figure, isToday && styles.today, day > today && styles.later]}
        >
          {Number(day.slice(-2))}
        </Text>
        {isToday && <TodayLoop size={size} drawn={drawn} />}
        {isWritten && (notes === 'open' ? <OpenWave size={size} /> : <DayRing size={size} />)}
        {!isToday && !isWritten && (notes || hasPage) && (
          <DaySquiggle size={size} strong={hasPage} />
        )}
      </Pressable>
    </View>
  );
});

type Sizes = ReturnType<typeof makeSizes>;

function makeSizes(scale: number) {
  const size = Math.round(36 * scale);
  const styles = StyleSheet.create({
    box: { width: size + 8, height: size + 11 },
    figure: { fontSize: 15 * scale, lineHeight: size },
  });
  return { size, ...styles };
}

const sizes = new Map<number, Sizes>();

/** Cached for all days: the phone's text size hardly ever changes. */
function sizesAt(scale: number): Sizes {
  const made = sizes.get(scale) ?? makeSizes(scale);
  sizes.set(scale, made);
  return made;
}

const themed = makeStyles(({ brand, colors }) => ({
  cell: { width: `${100 / 7}%`, alignItems: 'center' },
  day: { alignItems: 'center', paddingTop: 3, borderRadius: 12 },
  number: { ...brand.dayNumber, color: colors.text },
  today: { fontFamily: brand.dayNumberToday.fontFamily, color: colors.accentText },
  later: { color: colors.secondary },
}));
