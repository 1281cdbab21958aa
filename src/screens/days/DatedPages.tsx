import { FocusFade } from '@/editor/column/FocusFade';
import { pagesOnDay } from '@/model/pages/pageOrder';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { DatedPageCard } from '../DatedPageCard';
import { useSettled } from './useSettled';

type DatedPagesProps = { dayKey: DayKey; isToday?: boolean };

/** The pages whose date covers the day. */
export function DatedPages({ dayKey, isToday = false }: DatedPagesProps) {
  const pages = useSettled(useNotes(({ data }) => pagesOnDay(data, dayKey)));
  if (pages.length === 0) return null;
  return (
    <FocusFade style={{ gap: 10, marginBottom: 22 }}>
      {pages.map((page) => (
        <DatedPageCard key={page.id} page={page} isToday={isToday} />
      ))}
    </FocusFade>
  );
}
