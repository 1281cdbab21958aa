import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import type { ToastSpec } from '@/state/useUI';
import { abandonEdit } from './abandonEdit';
import { noteOf } from './noteOf';
import { offerBack } from './offerBack';

/**
 * Tells the user that notes were added, with an "Undo" that removes them. What the user has written in them since is
 * not lost: such a note can be brought back in turn.
 */
export function offerRemoval(
  message: string,
  blockIds: readonly string[],
  look?: Partial<ToastSpec>,
): void {
  const added = new Map(blockIds.map((id) => [id, noteOf(id)?.segments]));
  const remove = () => {
    for (const [id, segments] of added) {
      const snapshot = useNotes.getState().deleteBlock(id);
      if (!snapshot) continue;
      abandonEdit(id);
      if (snapshot.block.segments !== segments) offerBack(snapshot);
    }
  };
  offerUndo(message, remove, look);
}
