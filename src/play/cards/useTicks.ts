import { useShallow } from 'zustand/react/shallow';
import { type TickCounts, tickCounts } from '@/model/play/tickCounts';
import { useNotes } from '@/state/useNotes';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** How many items are ticked and open. Re-renders when a number changes. */
export function useTicks(): TickCounts {
  const today = useTodayKey();
  return useNotes(useShallow(({ data }) => tickCounts(data, today)));
}
