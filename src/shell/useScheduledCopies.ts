import { useLayoutEffect } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { useTodayKey } from '@/ui/time/useTodayKey';

/** Gives Today its repeating notes, when the application starts and at every midnight. */
export function useScheduledCopies(): void {
  const today = useTodayKey();
  const schedules = useNotes(({ settings }) => settings.schedules);
  // Before the first frame: nothing shall move once Today is seen.
  useLayoutEffect(() => {
    if (schedules.length === 0) return;
    return whenNobodyWrites(() => useNotes.getState().makeScheduledCopies(today));
  }, [today, schedules]);
}

/** A tap that leaves one note often opens the next, which must not move away from under the finger. */
const PAUSE_MS: Millis = 400;

/** Notes that come to the top push down whatever is being written. */
function whenNobodyWrites(run: () => void): () => void {
  const isWriting = () => useUI.getState().editing !== null;
  let cancel = () => {};
  if (!isWriting()) {
    run();
    return cancel;
  }
  const stop = useUI.subscribe((ui, before) => {
    if (ui.editing === before.editing) return;
    cancel();
    if (isWriting()) return;
    cancel = after(PAUSE_MS, () => {
      stop();
      run();
    });
  });
  return () => {
    cancel();
    stop();
  };
}
