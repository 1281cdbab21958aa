import { restsBehindLock } from '@/model/notes/restsBehindLock';
import { scheduleOf } from '@/model/notes/schedules';
import { own } from '@/model/own';
import { lockedPageOf } from '@/model/pages/lockedPageOf';
import type { MoveTarget, PageMoveSnapshot } from '@/model/pages/moveNoteToPage';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { askOwner } from '@/surfaces/pageLock/askOwner';
import { canReadPageNow } from '@/surfaces/pageLock/usePageUnlocks';
import { notificationAsync } from '@/ui/haptics';
import { abandonEdit } from './abandonEdit';

/** Moves a day's note to a page. Null when it can't move there. */
export function moveToPage(blockId: string, target: MoveTarget): PageMoveSnapshot | null {
  const snapshot = useNotes.getState().moveNoteToPage(blockId, target);
  if (!snapshot) return null;
  abandonEdit(blockId);
  // Toasts about the note may quote what is behind the lock now.
  if (lockedPageOf(useNotes.getState().data, { blockId })) useUI.getState().clearToasts();
  void notificationAsync('success');
  return snapshot;
}

export function moveToPageWithUndo(blockId: string, target: MoveTarget): boolean {
  const snapshot = moveToPage(blockId, target);
  if (!snapshot) return false;
  const { pageId } = snapshot;
  const { data, settings } = useNotes.getState();
  const title = own(data.pages, pageId)?.title || 'a page';
  const schedule = scheduleOf(settings, own(data.blocks, blockId));
  const rests = schedule && restsBehindLock(data, schedule) ? '. It won’t repeat while locked' : '';
  offerUndo(`Moved to ${title}${rests}`, () => void moveBack(snapshot), {
    kind: 'delete',
  });
  return true;
}

/** Undoes the move. From a locked page, the note comes back only if the phone's owner agrees. */
async function moveBack(snapshot: PageMoveSnapshot): Promise<void> {
  const mayOpen = canReadPageNow(snapshot) || (await askOwner('Take the note off a locked page'));
  if (mayOpen) useNotes.getState().undoMoveNote(snapshot);
}
