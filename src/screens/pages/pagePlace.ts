import type { NotePlace } from '@/editor/column/notePlace';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { addNoteOnPage } from './addNoteOnPage';

/** What can be done with the notes of a page. */
export function pagePlace(pageId: string): NotePlace {
  const notes = () => own(useNotes.getState().data.pages, pageId)?.blockIds ?? [];
  const placeOf = (id: string) => notes().indexOf(id);
  const move = (from: number, to: number) => {
    if (from >= 0 && to >= 0) useNotes.getState().movePageBlock(pageId, from, to);
  };
  return {
    moveOnto: (id, target) => move(placeOf(id), placeOf(target)),
    moveBy: (id, step) => {
      const from = placeOf(id);
      return notes()[from + step] ? () => move(from, from + step) : null;
    },
    addBelow: (id) => addNoteOnPage(pageId, placeOf(id) + 1),
  };
}
