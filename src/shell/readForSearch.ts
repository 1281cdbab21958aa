import type { Millis } from '@/model/records';
import { noteText } from '@/model/search/noteText';
import { after, now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';

/** Less than a frame, with room for what the user does meanwhile. */
const AT_ONCE_MS: Millis = 4;
const PAUSE_MS: Millis = 30;

/** Reads all notes once for the search, a few at a time, so that its first letter has no work left. */
export function readForSearch(): () => void {
  const unread = Object.values(useNotes.getState().data.blocks);
  let stop = () => {};
  const readSome = () => {
    const end = now() + AT_ONCE_MS;
    for (let note = unread.pop(); note; note = now() < end ? unread.pop() : undefined) {
      noteText(note);
    }
    if (unread.length > 0) stop = after(PAUSE_MS, readSome);
  };
  readSome();
  return () => stop();
}
