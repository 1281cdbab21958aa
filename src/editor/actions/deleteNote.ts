import { useNotes } from '@/state/useNotes';
import { ask } from '@/ui/dialog/dialog';
import { impactAsync } from '@/ui/haptics';
import { markTipSeen } from '@/voice/markTipSeen';
import { abandonEdit } from '../edits/abandonEdit';
import { noteOf } from '../edits/noteOf';
import { offerBack } from '../edits/offerBack';

/** Deletes a note from its card. If it stands only in Saved, asks first; otherwise offers Undo. */
export function deleteNote(blockId: string): void {
  if (noteOf(blockId)?.standalone) void deleteLastCopy(blockId);
  else deleteBlockWithUndo(blockId);
}

export async function deleteLastCopy(blockId: string): Promise<void> {
  const left = noteOf(blockId)?.fromPage ? 'It’s no longer on a page' : 'Its day was deleted';
  const answer = await ask(
    'Delete this saved note?',
    `${left}, so this is the last copy. It can’t be recovered.`,
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Delete', kind: 'destructive' },
    ],
  );
  if (answer !== 'Delete') return;
  useNotes.getState().deleteBlock(blockId);
  abandonEdit(blockId);
}

export function deleteBlockWithUndo(blockId: string): void {
  const snapshot = useNotes.getState().deleteBlock(blockId);
  markTipSeen('swipe');
  if (!snapshot) return;
  abandonEdit(blockId);
  void impactAsync('soft');
  offerBack(snapshot);
}
