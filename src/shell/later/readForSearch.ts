import type { Millis } from '@/model/records';
import { noteText } from '@/model/search/noteText';
import { searchNotes } from '@/model/search/searchNotes';
import { searchPages } from '@/model/search/searchPages';
import { after, now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';

/** Much less than a frame, so that the application still responds. */
const AT_ONCE_MS: Millis = 4;
const PAUSE_MS: Millis = 30;

/** Searches once, which caches the order of notes and pages. */
function searchOnce(): void {
  const { data } = useNotes.getState();
  searchNotes(data, 'a', 1);
  searchPages(data, 'a', 1);
}

/** Caches the text of all notes for the search, a few at a time, so that its first letter is as fast as later ones. */
export function readForSearch(): () => void {
  const unread = Object.values(useNotes.getState().data.blocks);
  let stop = () => {};
  const readSome = () => {
    const end = now() + AT_ONCE_MS;
    for (let note = unread.pop(); note; note = now() < end ? unread.pop() : undefined) {
      noteText(note);
    }
    stop = after(PAUSE_MS, unread.length > 0 ? readSome : searchOnce);
  };
  readSome();
  return () => stop();
}
