import type { NotePlace } from '@/editor/column/notePlace';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { addNoteOnPage } from './addNoteOnPage';

/** What can be done with the notes of a page. */
export function pagePlace(pageId: string): NotePlace {
  const placeOf = (id: string) =>
    own(useNotes.getState().data.pages, pageId)?.blockIds.indexOf(id) ?? -1;
  const move = (from: number, to: number) => {
    if (from >= 0 && to >= 0) useNotes.getState().movePageBlock(pageId, from, to);
  };
  return {
    moveOnto: (id, target) => move(placeOf(id), placeOf(target)),
    moveBy: (id, step) => move(placeOf(id), placeOf(id) + step),
    addBelow: (id) => addNoteOnPage(pageId, placeOf(id) + 1),
  };
}
