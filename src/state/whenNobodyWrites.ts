import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from './useUI';

/** A tap that leaves one note often opens the next, which must not move away from under the finger. */
const PAUSE_MS: Millis = 400;

/** Runs it at once, or when the note that is being written has been left. */
export function whenNobodyWrites(run: () => void): () => void {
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
