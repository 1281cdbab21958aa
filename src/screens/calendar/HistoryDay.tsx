import { memo } from 'react';
import { Text, View } from 'react-native';
import { shallow } from 'zustand/shallow';
import type { Block, DayKey, Page } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { DatedPageCard } from '../DatedPageCard';
import { historyDate } from './daySummary';
import { HistoryRow } from './HistoryRow';

type HistoryDayProps = {
  day: DayKey;
  isToday: boolean;
  pages: readonly Page[];
  /** The day's notes that aren't empty, and their titles. */
  notes: readonly Block[];
  titles: string;
};

/** A day of the history: its pages, then its notes in short. */
export const HistoryDay = memo(
  function HistoryDay({ day, isToday, pages, notes, titles }: HistoryDayProps) {
    const styles = themed(useTheme());
    return (
      <>
        {pages.length > 0 && <Text style={styles.date}>{historyDate(day, isToday)}</Text>}
        {pages.map((page) => (
          <View key={page.id} style={{ paddingVertical: 6 }}>
            <DatedPageCard page={page} isToday={isToday} />
          </View>
        ))}
        {notes.length > 0 && (
          <HistoryRow day={day} isToday={isToday} notes={notes} titles={titles} />
        )}
      </>
    );
  },
  // By their items: the lists themselves are new after each change to any note.
  ({ pages, notes, ...before }, after) =>
    shallow(pages, after.pages) &&
    shallow(notes, after.notes) &&
    before.titles === after.titles &&
    before.day === after.day &&
    before.isToday === after.isToday,
);

const themed = makeStyles(({ brand, colors }) => ({
  date: { ...brand.address, marginTop: 8, marginLeft: 4, color: colors.secondary },
}));
