import { Redirect, Stack, useLocalSearchParams } from 'expo-router';
import { formatDayMonthYear, isValidDayKey } from '@/model/time/dayKey';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { DayView } from './DayView';

/** Any day by its address, with its notes to read and write. */
export function DayScreen() {
  const { date = '', block } = useLocalSearchParams<{ date: string; block?: string }>();
  const today = useTodayKey();
  if (!isValidDayKey(date)) return <Redirect href="/" />;
  return (
    <>
      {/* The day says its own name; this one is for the way back from the next screen. */}
      <Stack.Screen options={{ title: formatDayMonthYear(date), headerTitle: () => null }} />
      <DayView dayKey={date} isToday={date === today} writable focusBlockId={block} />
    </>
  );
}
