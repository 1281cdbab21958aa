import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useUI } from './useUI';

/** A tap that leaves one note often opens the next. Until then nothing may move under the user's finger. */
const PAUSE_MS: Millis = 400;

/** `focusedKey` covers fields outside of notes, such as the title of a page. */
const isWriting = ({ editing, focusedKey } = useUI.getState()) =>
  editing !== null || focusedKey !== null;

/** Calls `run` at once, or a moment after the user has stopped writing. Returns a function that cancels it. */
export function whenNotWriting(run: () => void): () => void {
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
