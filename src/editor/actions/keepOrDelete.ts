import { own } from '@/model/own';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync, selectionAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { markTipSeen } from '@/voice/markTipSeen';
import { say } from '@/voice/say';
import { mayWrite } from '../edits/writeNote';

export function deleteBlockWithUndo(blockId: string): void {
  // A note that somebody shared can be let go. One on their page can't be taken from it.
  const note = own(useNotes.getState().data.blocks, blockId);
  if (note?.pageId && !mayWrite(blockId)) return;
  const { editing, stopEditing } = useUI.getState();
  if (editing?.blockId === blockId) stopEditing();
  const snapshot = useNotes.getState().deleteBlock(blockId);
  markTipSeen('swipe');
  if (!snapshot) return;
  void impactAsync('soft');
  offerUndo(say('deleted'), () => useNotes.getState().restoreBlock(snapshot), { kind: 'delete' });
}

export function toggleSavedWithHaptic(blockId: string): void {
  void selectionAsync();
  useNotes.getState().toggleSaved(blockId);
  const isSaved = own(useNotes.getState().data.blocks, blockId)?.saved;
  if (isSaved && isCrazy()) useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
  markTipSeen('swipe');
}
