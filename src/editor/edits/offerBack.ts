import type { BlockSnapshot } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import { pageIsEmpty } from '@/model/pages/pageIsEmpty';
import { tellOf } from '@/state/happenings';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { say } from '@/voice/say';

/** Shows a toast that a note was deleted, with Undo. Call it after the deletion. */
export function offerBack(snapshot: BlockSnapshot): void {
  const { data } = useNotes.getState();
  const page = own(data.pages, snapshot.block.pageId ?? '');
  // A page without anything else is deleted as soon as the user leaves it.
  const emptied = page && pageIsEmpty(data, page) ? page : undefined;
  const putBack = () => {
    useNotes.getState().restoreBlock(snapshot, emptied);
    tellOf('undone', 'deletion');
  };
  offerUndo(say('deleted'), putBack, { kind: 'delete' });
}
