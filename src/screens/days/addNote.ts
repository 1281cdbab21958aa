import { beginWithPicker } from '@/editor/column/beginWithPicker';
import { makeBlock } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';

/** Puts a new note at a place of the day's stored list, and asks what it shall hold. */
export function addNoteAt(dayKey: DayKey, place: number): void {
  const note = makeBlock('text', dayKey);
  useNotes.getState().addBlock(note, place);
  beginWithPicker(note);
}

/** Puts a new note below another one, and asks what it shall hold. */
export function addNoteBelow(dayKey: DayKey, id: string): void {
  const stored = own(useNotes.getState().data.days, dayKey) ?? [];
  addNoteAt(dayKey, stored.indexOf(id) + 1);
}
