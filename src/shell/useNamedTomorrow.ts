import { useLayoutEffect } from 'react';
import { nameTomorrow } from '@/model/notes/tomorrowList';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { whenNobodyWrites } from '@/state/whenNobodyWrites';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** Names the list for tomorrow after its day, as soon as that has come. */
export function useNamedTomorrow(): void {
  const today = useTodayKey();
  useLayoutEffect(
    () =>
      whenNobodyWrites(() => {
        const { changeNotes } = useNotes.getState();
        changeNotes((data) => nameTomorrow(data, today, now()));
      }),
    [today],
  );
}
