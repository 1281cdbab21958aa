import { beginWithPicker } from '@/editor/column/beginWithPicker';
import { makeBlock } from '@/model/notes/makeBlock';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';

/** Puts a new note at a place of the page, and asks what it shall hold. */
export function addNoteOnPage(pageId: string, place: number): void {
  const note = { ...makeBlock('text', todayKey()), title: '', titlePlaceholder: 'Heading' };
  useNotes.getState().addPageBlock(pageId, note, place);
  beginWithPicker(note);
}
