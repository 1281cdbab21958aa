import { Redirect, useLocalSearchParams } from 'expo-router';
import { isValidDayKey } from '@/model/time/dayKey';
import { formatDayMonthYear } from '@/model/time/formatDay';
import { useTheme } from '@/theme/useTheme';
import { EdgeFade } from '@/ui/scroll/EdgeFade';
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
  const day = (
    <DayView dayKey={date} lists={isToday ? TODAY : OTHER_DAY} writable focusBlockId={block} />
  );
  return (
    <>
      <WayBack to={formatDayMonthYear(date)} />
      {isToday && <BehindNotes />}
      {isToday && <BelowBar height={140} />}
      {isToday ? <AroundNotes edge={<BelowBar height={22} />}>{day}</AroundNotes> : day}
    </>
  );
}

/**
 * Fades the background in below the header, which is plain, so that a theme's drawing doesn't begin
 * with an edge.
 */
function BelowBar({ height }: { height: number }) {
  const { colors, plus } = useTheme();
  return plus && <EdgeFade color={colors.background} height={height} />;
}
