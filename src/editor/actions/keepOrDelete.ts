import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync, selectionAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { markTipSeen } from '@/voice/markTipSeen';
import { letGoOf } from '../edits/letGoOf';
import { noteOf } from '../edits/noteOf';
import { offerBack } from '../edits/offerBack';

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
