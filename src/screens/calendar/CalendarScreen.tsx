import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WritingColumn } from '@/editor/column/WritingColumn';
import { GlidingRows } from '@/editor/drag/GlidingRows';
import { historyDays } from '@/model/pages/historyDays';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { hearOf } from '@/state/happenings';
import { useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useBatches } from '@/ui/scroll/useBatches';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useDrawMark } from '@/ui/timing/timingMarks';
import { useMayDraw } from '@/ui/timing/useMayDraw';
import { useShownOnce } from '@/ui/timing/useShownOnce';
import { useTabData } from '@/ui/useTabData';
import { TabHeader } from '../TabHeader';
import { History } from './History';
import { MonthView, monthOf } from './MonthView';
import { StillOpen, useLeftOpen } from './StillOpen';

/** As many days as a phone shows below the month. The others render after these. */
const FIRST_DAYS = 4;
/** Fewer when the list of open items stands above them. */
const FIRST_DAYS_BELOW_OPEN = 2;
/** More days come while the user scrolls. */
const MORE_DAYS = 24;

/** The user's past and coming days: as a month, and one after the other. */
export function CalendarScreen() {
  const { colors } = useTheme();
  const drawn = useDrawMark('calendar');
  return (
    <View style={[styles.fill, { backgroundColor: colors.background }]} onLayout={drawn}>
      <TabHeader title="Calendar" />
      {useMayDraw() && <Days />}
    </View>
  );
}

function Days() {
  const shown = useShownOnce();
  const reduced = useReducedMotion();
  const today = useTodayKey();
  const since = useLatestMonth(today);
  const data = useTabData();
  const open = useLeftOpen(data, today);
  const days = historyDays(data);
  const { limit, onScroll, onContentSizeChange } = useBatches(
    days.length,
    open.length > 0 ? FIRST_DAYS_BELOW_OPEN : FIRST_DAYS,
    MORE_DAYS,
    shown,
  );
  return (
    <WritingColumn onScroll={onScroll} onContentSizeChange={onContentSizeChange}>
      <GlidingRows glide={!reduced} />
      <MonthView key={since} data={data} today={today} />
      {open.length > 0 && <StillOpen found={open} />}
      <History data={data} days={days} limit={limit} today={today} />
    </WritingColumn>
  );
}

/**
 * The month that the calendar shows first. When a new month begins, this changes while the user is on another tab or
 * away, but never while they look at the calendar.
 */
function useLatestMonth(today: DayKey): DayKey {
  const isInFront = useIsFocused();
  const [month, setMonth] = useState(() => monthOf(today));
  if (!isInFront && month !== monthOf(today)) setMonth(monthOf(today));
  useEffect(() => hearOf('cameNextDay', () => setMonth(monthOf(todayKey()))), []);
  return month;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
