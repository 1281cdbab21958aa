import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { isSameList } from '@/model/stableList';
import { todayKey } from '@/model/time/dayKey';
import { leaveNote } from './editingActions';
import { useNotes } from './useNotes';
import { useUI } from './useUI';

/** The last result, with what it was made from. */
let last: { readonly from: readonly unknown[]; readonly data: NoteData } | undefined;

/**
 * The notes as they will be after the user leaves the open one. Many users write a list and put the phone
 * away without leaving the note. Reminders and widgets must already see a list, not the typed text.
 *
 * Each widget and kind of notice asks for them. They get the same object until something changes, so that the note is
 * formatted once, and what others cache by this object stays valid.
 */
export function notesAsLeft(): NoteData {
  const notes = useNotes.getState();
  const { editing, editedSegIds, writtenAt } = useUI.getState();
  const block = own(notes.data.blocks, editing?.blockId ?? '');
  if (!block) return notes.data;
  const from = [notes.data, notes.settings, block.id, editedSegIds, writtenAt, todayKey()];
  if (!last || !isSameList(last.from, from)) {
    last = { from, data: leaveNote(notes, block.id, [...editedSegIds], writtenAt).data };
  }
  return last.data;
}
