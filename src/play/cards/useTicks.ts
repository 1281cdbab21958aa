import { useShallow } from 'zustand/react/shallow';
import { type TickCounts, tickCounts } from '@/model/play/tickCounts';
import { useNotes } from '@/state/useNotes';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** What is ticked and what is left, as it changes. */
export function useTicks(): TickCounts {
  const today = useTodayKey();
  return useNotes(useShallow(({ data }) => tickCounts(data, today)));
}
