import { own } from '@/model/own';
import type { NoteData } from '@/model/records';
import { leaveNote } from './editingActions';
import { useNotes } from './useNotes';
import { useUI } from './useUI';

/**
 * The notes as they will be once the open one is left. Many write a list and put the phone away: what
 * stands there as typed text is already a list to whatever reminds of its items.
 */
export function notesAsLeft(): NoteData {
  const notes = useNotes.getState();
  const { editing, editedSegIds } = useUI.getState();
  const isOpen = own(notes.data.blocks, editing?.blockId ?? '') !== undefined;
  return editing && isOpen ? leaveNote(notes, editing.blockId, [...editedSegIds]).data : notes.data;
}
