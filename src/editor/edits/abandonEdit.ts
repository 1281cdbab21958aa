import { tellOf } from '@/state/happenings';
import { useUI } from '@/state/useUI';

/** Ends the edit of a note that was deleted or moved away, without tidying or formatting it. */
export function abandonEdit(blockId: string): void {
  const { editing, stopEditing } = useUI.getState();
  if (editing?.blockId !== blockId) return;
  stopEditing();
  tellOf('editEnded', blockId);
}
