import type { BlockSnapshot } from '@/model/notes/noteOperations';
import { tellOf } from '@/state/happenings';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { say } from '@/voice/say';

/** Shows a toast that a note was deleted, with Undo. */
export function offerBack(snapshot: BlockSnapshot): void {
  const putBack = () => {
    useNotes.getState().restoreBlock(snapshot);
    tellOf('undone', 'deletion');
  };
  offerUndo(say('deleted'), putBack, { kind: 'delete' });
}
