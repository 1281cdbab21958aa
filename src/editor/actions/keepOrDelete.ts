import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { ask } from '@/ui/dialog/dialog';
import { impactAsync, selectionAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { markTipSeen } from '@/voice/markTipSeen';
import { letGoOf } from '../edits/letGoOf';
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
  letGoOf(blockId);
}

export function deleteBlockWithUndo(blockId: string): void {
  const snapshot = useNotes.getState().deleteBlock(blockId);
  markTipSeen('swipe');
  if (!snapshot) return;
  letGoOf(blockId);
  void impactAsync('soft');
  offerBack(snapshot);
}

export function toggleSavedWithHaptic(blockId: string): void {
  void selectionAsync();
  useNotes.getState().toggleSaved(blockId);
  const isSaved = noteOf(blockId)?.saved;
  if (isSaved && isCrazy()) useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
  markTipSeen('swipe');
}
