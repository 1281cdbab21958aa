import { beginEdit } from '@/editor/edits/editSession';
import { openPickerFor } from '@/editor/toolbar/picker/picker';
import { focusKeys } from '@/model/notes/focusKeys';
import { makeBlock } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync } from '@/ui/haptics';

/** Puts a new note at a place of the day's stored list, and asks what it shall hold. */
export function addNoteAt(dayKey: DayKey, place: number): void {
  const note = makeBlock('text', dayKey);
  const [text] = note.segments;
  if (!text) return;
  useNotes.getState().addBlock(note, place);
  void impactAsync('light');
  beginEdit(note.id, dayKey);
  useUI.getState().markEdited(text.id);
  openPickerFor(focusKeys.seg(text.id));
}

/** The same below another note. */
export function addNoteBelow(dayKey: DayKey, id: string): void {
  const stored = own(useNotes.getState().data.days, dayKey) ?? [];
  addNoteAt(dayKey, stored.indexOf(id) + 1);
}
