import { beginEdit } from '@/editor/editing';
import { makeBlock } from '@/model/makeBlock';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';
import { impactAsync } from '@/ui/haptics';
import { useUI } from '@/ui/useUI';

/** Puts a new text note at a place of the day's stored list and opens it. */
export function addNoteAt(dayKey: DayKey, place: number): void {
  const note = makeBlock('text', dayKey);
  useNotes.getState().addBlock(note, place);
  void impactAsync('light');
  const [text] = note.segments;
  if (!text) return;
  beginEdit(note.id, dayKey, `seg:${text.id}`);
  useUI.getState().markEdited(text.id);
}
