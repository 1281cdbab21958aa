import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WritingColumn } from '@/editor/column/WritingColumn';
import { GlidingRows } from '@/editor/drag/GlidingRows';
import { historyDays } from '@/model/pages/historyDays';
import { useTheme } from '@/theme/useTheme';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { useDrawMark } from '@/ui/timingMarks';
import { useBatches } from '@/ui/useBatches';
import { useShownOnce } from '@/ui/useShownOnce';
import { useTabData } from '@/ui/useTabData';
import { TabHeader } from '../TabHeader';
import { FIRST_DAYS, History } from './History';
import { MonthView } from './MonthView';
import { StillOpen } from './StillOpen';

/** More days come while the user scrolls. */
const MORE_DAYS = 24;

/** The days behind and before the user: as a month, and one after the other. */
export function CalendarScreen() {
  const { colors } = useTheme();
  const drawn = useDrawMark('calendar');
  const reduced = useReducedMotion();
  const shown = useShownOnce();
  const today = useTodayKey();
  // Until it is first seen the month goes along with the days.
  const [since, setSince] = useState(today);
  if (!shown && since !== today) setSince(today);
  const data = useTabData();
  const days = historyDays(data);
  const { limit, onScroll, onContentSizeChange } = useBatches(
    days.length,
    FIRST_DAYS,
    MORE_DAYS,
    shown,
  );
  return (
    <View
      style={[styles.fill, { backgroundColor: colors.background }, !shown && styles.waiting]}
      onLayout={drawn}
    >
      <TabHeader title="Calendar" />
      <WritingColumn onScroll={onScroll} onContentSizeChange={onContentSizeChange}>
        <GlidingRows on={!reduced} />
        <MonthView key={since} data={data} today={today} />
        {shown && <StillOpen data={data} today={today} />}
        {shown && <History data={data} days={days} limit={limit} today={today} />}
      </WritingColumn>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // Made ready behind another tab, where nobody shall find it.
  waiting: { display: 'none' },
});
