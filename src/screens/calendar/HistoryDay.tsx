import { memo } from 'react';
import { Text, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { shallow } from 'zustand/shallow';
import { glidingRow } from '@/editor/drag/GlidingRows';
import type { Block, DayKey, Page } from '@/model/records';
import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { glideIn } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { DatedPageCard } from '../DatedPageCard';
import { historyDate } from './daySummary';
import { HistoryRow } from './HistoryRow';

type HistoryDayProps = {
  day: DayKey;
  isToday: boolean;
  /** Its place among those that come in with a movement. */
  enters: number | undefined;
  pages: readonly Page[];
  /** Those in which something is written, and what they are called. */
  notes: readonly Block[];
  titles: string;
};

/** A day of the history: its pages, then its notes in short. */
export const HistoryDay = memo(
  function HistoryDay({ day, isToday, enters, pages, notes, titles }: HistoryDayProps) {
    const styles = themed(useTheme());
    const reduced = useReducedMotion();
    return (
      <Animated.View
        style={enters !== undefined && glideIn(reduced, enters)}
        {...glidingRow(reduced)}
      >
        {pages.length > 0 && <Text style={styles.date}>{historyDate(day, isToday)}</Text>}
        {pages.map((page) => (
          <View key={page.id} style={{ paddingVertical: 6 }}>
            <DatedPageCard page={page} isToday={isToday} />
          </View>
        ))}
        {notes.length > 0 && <HistoryRow {...{ day, isToday, notes, titles }} />}
      </Animated.View>
    );
  },
  // The lists are made anew whenever a note changes anywhere.
  ({ pages, notes, ...before }, after) =>
    shallow(pages, after.pages) &&
    shallow(notes, after.notes) &&
    before.titles === after.titles &&
    before.day === after.day &&
    before.isToday === after.isToday &&
    before.enters === after.enters,
);

const themed = makeStyles(({ brand, colors }) => ({
  date: { ...brand.address, marginTop: 8, marginLeft: 4, color: colors.secondary },
}));
