import { useLayoutEffect } from 'react';
import { Platform } from 'react-native';
import { useNotes } from '@/state/useNotes';
import { whenNobodyWrites } from '@/state/whenNobodyWrites';
import { followTodaysRepeats } from '@/surfaces/lockScreen/followChecklist';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** Gives Today its repeating notes, when the application starts and at every midnight. */
export function useScheduledCopies(): void {
  const today = useTodayKey();
  const schedules = useNotes(({ settings }) => settings.schedules);
  // Before the first frame: nothing shall move once Today is seen. Notes that come to the top push down
  // whatever is being written.
  useLayoutEffect(() => {
    if (schedules.length === 0) return;
    return whenNobodyWrites(() => {
      const { data, makeScheduledCopies } = useNotes.getState();
      makeScheduledCopies(today);
      if (Platform.OS !== 'web') followTodaysRepeats(today, data).catch(() => {});
    });
  }, [today, schedules]);
}
