import { createQueue } from '@/model/createQueue';
import { newId } from '@/model/newId';
import { onBroughtPhoto } from '@/platform/broughtPhotos';
import { useUI } from '@/state/useUI';
import { tell } from '@/ui/dialog/dialog';
import { tellWhy } from '@/ui/photo/pickPhoto';
import { type CaretPlace, caretPlace, endOfNote, insertInPlace } from './insertInPlace';
import { bringLostPhoto } from './lostPhoto';
import { noteOf } from './noteOf';
import { mayWrite } from './writeNote';

/** Puts photos that are pasted or dropped into the notes they are meant for. */
export function takePhotos(): () => void {
  bringLostPhoto().catch(() => {});
  // One photo at a time: scaling a large one down takes much memory.
  const inTurn = createQueue();
  return onBroughtPhoto(
    ({ noteId, keep }) => {
      const place = placeFor(noteId);
      if (!place || !mayWrite(place.block.id)) return;
      void inTurn(async () => {
        try {
          insertInPlace(place, { id: newId(), type: 'photo', ...(await keep()) });
        } catch (error) {
          void tellWhy(error); // The next one needn't wait until that is read.
        }
      });
    },
    () =>
      void tell(
        'Only photos can be dropped on a note',
        'Texts, documents and calendars become pages: Pages › + › Import file or link.',
      ),
  );
}

/** The caret's place for the open note, and the end of any other. */
function placeFor(noteId: string | undefined): CaretPlace | null {
  if (noteId === undefined || noteId === useUI.getState().editing?.blockId) return caretPlace();
  const block = noteOf(noteId);
  return block ? endOfNote(block) : null;
}
