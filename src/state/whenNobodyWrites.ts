import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from './useUI';

/** A tap that leaves one note often opens the next, which must not move away from under the finger. */
const PAUSE_MS: Millis = 400;

/** Also the title of a page is written, though no note is open. */
const isWriting = ({ editing, focusedKey } = useUI.getState()) =>
  editing !== null || focusedKey !== null;

/** Runs it at once, or when the note that is being written has been left. */
export function whenNobodyWrites(run: () => void): () => void {
  let cancel = () => {};
  if (!isWriting()) {
    run();
    return cancel;
  }
  const stop = useUI.subscribe((ui, before) => {
    if (ui.editing === before.editing && ui.focusedKey === before.focusedKey) return;
    cancel();
    if (isWriting(ui)) return;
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
