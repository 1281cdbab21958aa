import type { EditOutcome } from '@/model/notes/editOutcome';
import { focusKeys } from '@/model/notes/focusKeys';
import { useUI } from '@/state/useUI';
import { writeSegments } from './writeNote';

/** Writes the result of an editing rule into the note, and moves the focus where it says. */
export function applyOutcome(blockId: string, outcome: EditOutcome | null): void {
  if (!outcome) return;
  writeSegments(blockId, () => outcome.segments);
  // A place or a photo has no field. Then the title takes the keyboard: without one, the edit would
  // end.
  const { focus, end, from = end } = outcome;
  const caret = end === undefined || from === undefined ? undefined : { start: from, end };
  useUI.getState().requestFocus(focus ?? focusKeys.title(blockId), caret);
}
