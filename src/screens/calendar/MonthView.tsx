import { router } from 'expo-router';
import { memo, useCallback, useMemo, useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import type { DayKey, NoteData } from '@/model/records';
import { addDays, parseDayKey } from '@/model/time/dayKey';
import { formatMonthYear, weekdayLabels, weekdayLetters } from '@/model/time/formatDay';
import { monthGrid, type WeekStart } from '@/model/time/monthGrid';
import { useNotes } from '@/state/useNotes';
import { makeStyles } from '@/theme/makeStyles';
import { SPACE } from '@/theme/typeStyles';
import { useTheme } from '@/theme/useTheme';
import { selectionAsync } from '@/ui/haptics';
import { slideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { RovingGroup } from '@/ui/roving/RovingGroup';
import { showTab } from '@/ui/showTab';
import { CappedText } from '@/ui/text/CappedText';
import { MonthArrows } from '@/ui/time/MonthArrows';
import { phoneWeekStart } from '@/ui/time/phoneWeekStart';
import { DayCell } from './DayCell';
import { dayMarks } from './dayMarks';

/** Seven columns leave no room for larger numbers. */
const MAX_SCALE = 1.35;

type MonthViewProps = { data: NoteData; today: DayKey };

/** The first of the month in which the day lies. */
export const monthOf = (dayKey: DayKey): DayKey => `${dayKey.slice(0, -2)}01`;

/** A month at a time, with a mark on each day that has something. */
export const MonthView = memo(function MonthView({ data, today }: MonthViewProps) {
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const { month, from, turn } = useMonth(today);
  const { drawn, press } = useDayPress(today);
  const scale = Math.min(useWindowDimensions().fontScale, MAX_SCALE);
  const [weekStart] = useState(phoneWeekStart);
  const labels = useWeekdays(weekStart, scale);
  const first = parseDayKey(month);
  const year = first.getFullYear();
  const monthIndex = first.getMonth();
  const weeks = useMemo(
    () => inWeeks(monthGrid(year, monthIndex, weekStart)),
    [year, monthIndex, weekStart],
  );
  const name = formatMonthYear(year, monthIndex);

  return (
    <View>
      <View style={styles.header}>
        <CappedText role="heading" aria-level={2} aria-live="polite" style={styles.month}>
          {name}
        </CappedText>
        <MonthArrows onTurn={turn} />
      </View>
      <View style={styles.week} aria-hidden importantForAccessibility="no-hide-descendants">
        {labels.map((label, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: Two days may begin alike.
          <CappedText key={index} maxScale={MAX_SCALE} style={styles.weekday}>
            {label}
          </CappedText>
        ))}
      </View>
      <Animated.View style={from && slideIn(reduced, from, monthIndex)}>
        <RovingGroup role="grid" aria-label={name} onBeyond={turn}>
          {weeks.map((week, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: The next month is shown by the same cells.
            <View key={index} role="row" style={styles.week}>
              {week.map((day, place) =>
                day ? (
                  <DayCell
                    // biome-ignore lint/suspicious/noArrayIndexKey: As above.
                    key={place}
                    day={day}
                    today={today}
                    scale={scale}
                    drawn={day === today ? drawn : 0}
                    onPress={press}
                    {...dayMarks(data, day)}
                  />
                ) : (
                  // biome-ignore lint/suspicious/noArrayIndexKey: A blank is nothing but its place.
                  <View key={`blank ${place}`} role="cell" style={styles.blank} />
                ),
              )}
            </View>
          ))}
        </RovingGroup>
      </Animated.View>
    </View>
  );
});

/** The width of a letter in the weekdays' names, with the space between two names. */
const LETTER = 9;

/** The short names of the weekdays, or their first letters where those would run together. */
function useWeekdays(weekStart: WeekStart, scale: number): readonly string[] {
  const width = Math.min(useWindowDimensions().width, SPACE.maxColumn) - 2 * SPACE.pageMargin;
  return useMemo(() => {
    const names = weekdayLabels(weekStart);
    const longest = Math.max(...names.map(({ length }) => length));
    return longest * LETTER * scale > width / 7 ? weekdayLetters(weekStart) : names;
  }, [weekStart, width, scale]);
}

/** A tap opens the day. Today, which has a tab of its own, gets a new circle instead. */
function useDayPress(today: DayKey) {
  const [drawn, setDrawn] = useState(0);
  const press = useCallback(
    (day: DayKey) => {
      if (day !== today) {
        router.push({ pathname: '/day/[date]', params: { date: day, block: '' } });
      } else if (useNotes.getState().settings.funExtras) {
        void selectionAsync();
        setDrawn((times) => times + 1);
      } else {
        showTab('/');
      }
    },
    [today],
  );
  return { drawn, press };
}

function inWeeks<T>(cells: readonly T[]): T[][] {
  return Array.from({ length: cells.length / 7 }, (_, week) => cells.slice(week * 7, week * 7 + 7));
}

/** The first day of the month on screen, and from which side it came. */
function useMonth(today: DayKey) {
  const [month, setMonth] = useState(() => monthOf(today));
  const [from, setFrom] = useState<-1 | 1>();
  const turn = (months: -1 | 1) => {
    void selectionAsync();
    setFrom(months);
    setMonth(monthOf(addDays(month, months === 1 ? 31 : -1)));
  };
  return { month, from, turn };
}

const themed = makeStyles(({ brand, colors }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 18,
    paddingBottom: 14,
    paddingRight: 6,
  },
  month: { ...brand.calendarMonth, flexShrink: 1, color: colors.text },
  week: { flexDirection: 'row' },
  weekday: {
    ...brand.weekday,
    width: `${100 / 7}%`,
    paddingBottom: 4,
    textAlign: 'center',
    color: colors.secondary,
  },
  blank: { width: `${100 / 7}%` },
}));
