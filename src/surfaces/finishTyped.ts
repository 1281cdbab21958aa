import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/**
 * Formats the note if the user left the application while writing in it. What they tick in a notification or on a
 * widget may still be a line of typed text.
 */
export function finishTyped(blockId: string): void {
  const { editing, editedSegIds, writtenAt } = useUI.getState();
  if (editing?.blockId === blockId) {
    useNotes.getState().finishEditing(blockId, [...editedSegIds], writtenAt);
  }
}
