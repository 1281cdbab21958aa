import { Redirect, useLocalSearchParams } from 'expo-router';
import { isValidDayKey } from '@/model/dayKey';
import { useTodayKey } from '@/ui/useTodayKey';
import { DayView } from './DayView';

/** Any day by its address, with its notes to read and write. */
export function DayScreen() {
  const { date = '', block } = useLocalSearchParams<{ date: string; block?: string }>();
  const today = useTodayKey();
  if (!isValidDayKey(date)) return <Redirect href="/" />;
  return (
    <DayView dayKey={date} isToday={date === today} writable focusBlockId={block || undefined} />
  );
}
