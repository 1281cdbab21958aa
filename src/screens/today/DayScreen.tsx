import { Redirect, useLocalSearchParams } from 'expo-router';
import { Fragment } from 'react';
import { isValidDayKey } from '@/model/time/dayKey';
import { formatDayMonthYear } from '@/model/time/formatDay';
import { useTodayKey } from '@/ui/time/useTodayKey';
import { DayView } from '../days/DayView';
import { OTHER_DAY } from '../days/otherDay';
import { WayBack } from '../WayBack';
import { AroundNotes } from './AroundNotes';
import { BehindNotes } from './BehindNotes';
import { TODAY } from './todayLists';

/** Any day by its address, with its notes to read and write. */
export function DayScreen() {
  const { date = '', block } = useLocalSearchParams<{ date: string; block?: string }>();
  const today = useTodayKey();
  if (!isValidDayKey(date)) return <Redirect href="/" />;
  const isToday = date === today;
  const Around = isToday ? AroundNotes : Fragment;
  return (
    <>
      <WayBack to={formatDayMonthYear(date)} />
      {isToday && <BehindNotes />}
      <Around>
        <DayView dayKey={date} lists={isToday ? TODAY : OTHER_DAY} writable focusBlockId={block} />
      </Around>
    </>
  );
}
