import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { leaveNote } from './editingActions';
import { useNotes } from './useNotes';
import { useUI } from './useUI';

/**
 * The notes as they will be after the user leaves the open one. Many users write a list and put the phone
 * away without leaving the note. Reminders and widgets must already see a list, not the typed text.
 */
export function notesAsLeft(): NoteData {
  const notes = useNotes.getState();
  const { editing, editedSegIds } = useUI.getState();
  const isOpen = own(notes.data.blocks, editing?.blockId ?? '') !== undefined;
  return editing && isOpen ? leaveNote(notes, editing.blockId, [...editedSegIds]).data : notes.data;
}
