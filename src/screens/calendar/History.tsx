import { memo, useState } from 'react';
import { Text, View } from 'react-native';
import { GlidingRows, glidingRow } from '@/editor/drag/GlidingRows';
import { blockIsEmpty } from '@/model/notes/emptiness';
import { blocksForDay } from '@/model/notes/noteOperations';
import { pagesByDay } from '@/model/pages/pageOrder';
import type { DayKey, NoteData, Page } from '@/model/records';
import { daysBetween } from '@/model/time/dayKey';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { ComesIn } from '@/ui/motion/ComesIn';
import { leaving } from '@/ui/motion/leaving';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { LongColumn } from '@/ui/scroll/LongColumn';
import { OnlyNear } from '@/ui/scroll/OnlyNear';
import { mark } from '@/ui/timing/timingMarks';
import { titlesOf } from './daySummary';
import { HistoryDay } from './HistoryDay';

/** How many days enter one after the other. */
const ENTERING = 4;

const NO_PAGES: readonly Page[] = [];

const markDrawn = () => mark('calendar-history-drawn');

type HistoryProps = { data: NoteData; days: readonly DayKey[]; limit: number; today: DayKey };

/** The days one after the other, the latest first. */
export const History = memo(function History({ data, days, limit, today }: HistoryProps) {
  useState(() => mark('calendar-opened'));
  const styles = themed(useTheme());
  const reduced = useReducedMotion();
  const pages = pagesByDay(data.pages);
  const renderDay = (day: DayKey, place: number) => {
    const notes = blocksForDay(data, day).filter((note) => !blockIsEmpty(note));
    return (
      <ComesIn key={day} place={place < ENTERING ? place : undefined} {...glidingRow(reduced)}>
        <HistoryDay
          day={day}
          isToday={day === today}
          pages={pages.get(day) ?? NO_PAGES}
          notes={notes}
          titles={titlesOf(notes, data.pages)}
        />
      </ComesIn>
    );
  };
  if (days.length === 0) return <Text style={styles.empty}>Your days will appear here.</Text>;
  return (
    <View role="region" aria-label="Your days" style={styles.history} onLayout={markDrawn}>
      <LongColumn>
        <GlidingRows glide={!reduced} leave={leaving(reduced)} />
        {inWeeks(days.slice(0, limit)).map(({ week, first, written }) => (
          <OnlyNear key={week}>
            {() => (
              <>
                <GlidingRows glide={!reduced} leave={leaving(reduced)} />
                {written.map((day, index) => renderDay(day, first + index))}
              </>
            )}
          </OnlyNear>
        ))}
      </LongColumn>
    </View>
  );
});

type Week = {
  readonly week: number;
  /** The place of its latest day among all days. */
  readonly first: number;
  readonly written: DayKey[];
};

const A_MONDAY: DayKey = '2024-01-01';

/** The days of each week together. Another day anywhere leaves the other weeks as they are. */
function inWeeks(days: readonly DayKey[]): readonly Week[] {
  const weeks: Week[] = [];
  for (const [index, day] of days.entries()) {
    const week = Math.floor(daysBetween(A_MONDAY, day) / 7);
    const last = weeks.at(-1);
    if (last?.week === week) last.written.push(day);
    else weeks.push({ week, first: index, written: [day] });
  }
  return weeks;
}

const themed = makeStyles(({ brand, colors }) => ({
  history: { marginTop: 24 },
  empty: { ...brand.secondary, marginTop: 32, textAlign: 'center', color: colors.secondary },
}));
