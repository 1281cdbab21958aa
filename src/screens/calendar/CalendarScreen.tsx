import { useDeferredValue, useState } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { WritingColumn } from '@/editor/column/WritingColumn';
import { GlidingRows } from '@/editor/drag/GlidingRows';
import { historyDays } from '@/model/pages/historyDays';
import { useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useBatches } from '@/ui/scroll/useBatches';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useDrawMark } from '@/ui/timing/timingMarks';
import { useShownOnce } from '@/ui/timing/useShownOnce';
import { useTabData } from '@/ui/useTabData';
import { TabHeader } from '../TabHeader';
import { History } from './History';
import { MonthView } from './MonthView';
import { StillOpen, useLeftOpen } from './StillOpen';

/** As many as a phone shows below the month. The others follow when these stand. */
const FIRST_DAYS = 4;
/** And below what is still open. */
const FIRST_DAYS_BELOW_OPEN = 2;
/** More days come while the user scrolls. */
const MORE_DAYS = 24;

/** The days behind and before the user: as a month, and one after the other. */
export function CalendarScreen() {
  const { colors } = useTheme();
  const drawn = useDrawMark('calendar');
  const shown = useShownOnce();
  // Drawn ahead, behind another tab, it comes a little at a time: whoever is there doesn't feel it.
  const hasTime = useDeferredValue(true, shown);
  return (
    <View
      style={[styles.fill, { backgroundColor: colors.background }, !shown && styles.waiting]}
      onLayout={drawn}
    >
      <TabHeader title="Calendar" />
      {(shown || hasTime) && <Days shown={shown} />}
    </View>
  );
}

function Days({ shown }: { shown: boolean }) {
  const reduced = useReducedMotion();
  const today = useTodayKey();
  // Until it is first seen the month goes along with the days.
  const [since, setSince] = useState(today);
  if (!shown && since !== today) setSince(today);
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
      {shown && <History data={data} days={days} limit={limit} today={today} />}
    </WritingColumn>
  );
}

/** Made ready behind another tab, where nobody shall find it. A phone keeps such a tab off its screen. */
const WAITING = (Platform.OS === 'web' ? { visibility: 'hidden' } : {}) as ViewStyle;

const styles = StyleSheet.create({ fill: { flex: 1 }, waiting: WAITING });
