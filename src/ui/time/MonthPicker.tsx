import { useState } from 'react';
import { Text, View } from 'react-native';
import type { DayKey } from '@/model/records';
import { parseDayKey } from '@/model/time/dayKey';
import {
  formatDayMonth,
  formatMonthYear,
  formatWeekday,
  weekdayLetters,
} from '@/model/time/formatDay';
import { monthGrid } from '@/model/time/monthGrid';
import { makeStyles } from '@/theme/makeStyles';
import { rangeFill } from '@/theme/palette';
import { useAccent, useTheme } from '@/theme/useTheme';
import { circle } from '../circle';
import { selectionAsync } from '../haptics';
import { RovingGroup } from '../roving/RovingGroup';
import { FIRST_STOP } from '../roving/types';
import { selectedState } from '../selectedState';
import { Touchable } from '../Touchable';
import { CappedText } from '../text/CappedText';
import { MonthArrows } from './MonthArrows';
import { phoneWeekStart } from './phoneWeekStart';
import { useTodayKey } from './useTodayKey';

type MonthPickerProps = {
  start?: DayKey;
  /** The last day, when a range is chosen. */
  end?: DayKey;
  onPick: (day: DayKey) => void;
  hint?: string;
};

/** Larger numbers wouldn't fit in seven columns. */
const CELL_MAX_SCALE = 1.4;

/** Shows a month to choose days from. The parent decides in `onPick` what a tap changes: `start` or `end`. */
export function MonthPicker({ start, end, onPick, hint }: MonthPickerProps) {
  const styles = themed(useTheme());
  const today = useTodayKey();
  // The first of the month shown.
  const [month, setMonth] = useState(() => {
    const day = parseDayKey(start ?? today);
    return new Date(day.getFullYear(), day.getMonth(), 1);
  });
  const turn = (months: number) =>
    setMonth(new Date(month.getFullYear(), month.getMonth() + months, 1));

  const weekStart = phoneWeekStart();
  const cells = monthGrid(month.getFullYear(), month.getMonth(), weekStart);

  return (
    <View>
      <View style={styles.card}>
        <View style={styles.header}>
          <Text role="heading" aria-level={2} style={styles.month}>
            {formatMonthYear(month.getFullYear(), month.getMonth())}
          </Text>
          <MonthArrows onTurn={turn} />
        </View>
        <RovingGroup
          role="group"
          aria-label={formatMonthYear(month.getFullYear(), month.getMonth())}
          style={styles.grid}
          onBeyond={turn}
        >
          {weekdayLetters(weekStart).map((letter, index) => (
            <CappedText
              // biome-ignore lint/suspicious/noArrayIndexKey: two days may begin alike.
              key={index}
              aria-hidden
              maxScale={CELL_MAX_SCALE}
              style={[styles.cell, styles.weekday]}
            >
              {letter}
            </CappedText>
          ))}
          {cells.map((day, index) =>
            day ? (
              <Day
                key={day}
                day={day}
                place={placeIn(day, start, end)}
                isToday={day === today}
                onPick={onPick}
              />
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: a blank is nothing but its place.
              <View key={index} style={styles.cell} />
            ),
          )}
        </RovingGroup>
      </View>
      {hint && <Text style={styles.hint}>{hint}</Text>}
    </View>
  );
}

/** The position of a day in the chosen range. */
type Place = 'outside' | 'inside' | 'edge';

function placeIn(day: DayKey, start?: DayKey, end?: DayKey): Place {
  if (!start || day < start || day > (end ?? start)) return 'outside';
  return day === start || day === end ? 'edge' : 'inside';
}

type DayProps = { day: DayKey; place: Place; isToday: boolean; onPick: (day: DayKey) => void };

function Day({ day, place, isToday, onPick }: DayProps) {
  const theme = useTheme();
  const styles = themed(theme);
  const accent = useAccent();
  const label = `${formatWeekday(day)} ${formatDayMonth(day)}`;

  const pick = () => {
    selectionAsync();
    onPick(day);
  };
  return (
    <View style={styles.cell}>
      <Touchable
        role="button"
        aria-label={isToday ? `${label}, today` : label}
        {...selectedState(place !== 'outside')}
        {...(isToday && FIRST_STOP)}
        onPress={pick}
        hitSlop={3}
        style={[
          styles.circle,
          place === 'inside' && styles.inside,
          place === 'edge' && { backgroundColor: accent },
        ]}
      >
        <CappedText
          maxScale={CELL_MAX_SCALE}
          style={[
            styles.number,
            isToday && styles.today,
            place === 'inside' && styles.insideNumber,
            place === 'edge' && styles.edgeNumber,
          ]}
        >
          {parseDayKey(day).getDate()}
        </CappedText>
      </Touchable>
    </View>
  );
}

const themed = makeStyles(({ colors }) => ({
  card: {
    marginTop: 18,
    padding: 16,
    borderRadius: 22,
    // In dark themes a card hardly differs from its sheet.
    borderWidth: 1,
    borderColor: colors.divider,
    backgroundColor: colors.cell,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 10,
    paddingHorizontal: 6,
  },
  month: { flexShrink: 1, fontSize: 20, fontWeight: '700', color: colors.text },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: `${100 / 7}%`, paddingVertical: 3, alignItems: 'center' },
  weekday: { textAlign: 'center', fontSize: 13, fontWeight: '600', color: colors.secondary },
  circle: circle(38),
  inside: { backgroundColor: rangeFill(colors) },
  number: { fontSize: 17, color: colors.text },
  today: { fontWeight: '700', color: colors.accentText },
  insideNumber: { color: colors.text },
  edgeNumber: { fontWeight: '700', color: colors.onAccent },
  hint: { marginTop: 8, textAlign: 'center', fontSize: 13, color: colors.secondary },
}));
