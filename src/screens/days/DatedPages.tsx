import { useShallow } from 'zustand/react/shallow';
import { FocusFade } from '@/editor/column/FocusFade';
import { pagesOnDay, pagesStillOn } from '@/model/pages/pageOrder';
import type { DayKey } from '@/model/records';
import { timeOfDay } from '@/model/time/clockTime';
import { useNotes } from '@/state/useNotes';
import { useMinute } from '@/ui/time/useMinute';
import { DatedPageCard } from '../DatedPageCard';
import { useSettled } from './useSettled';

type DatedPagesProps = { dayKey: DayKey; isToday?: boolean };

/** The pages whose date covers the day. On Today, also those that began last night, until they end. */
export function DatedPages({ dayKey, isToday = false }: DatedPagesProps) {
  const time = timeOfDay(useMinute(isToday));
  const pages = useSettled(
    useNotes(
      useShallow(({ data }) => [
        ...(isToday ? pagesStillOn(data, dayKey, time) : []),
        ...pagesOnDay(data, dayKey),
      ]),
    ),
  );
  if (pages.length === 0) return null;
  return (
    <FocusFade style={{ gap: 10, marginBottom: 22 }}>
      {pages.map((page) => (
        <DatedPageCard key={page.id} page={page} isToday={isToday} />
      ))}
    </FocusFade>
  );
}
