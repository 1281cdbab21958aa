import { own } from '@/model/own';
import { tellOf } from '@/state/happenings';
import { offerUndo } from '@/state/offerUndo';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { impactAsync, selectionAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { markTipSeen } from '@/voice/markTipSeen';
import { say } from '@/voice/say';
import { letGoOf } from '../edits/letGoOf';

export function deleteBlockWithUndo(blockId: string): void {
  const { deleteBlock, restoreBlock } = useNotes.getState();
  const snapshot = deleteBlock(blockId);
  if (!snapshot) return;
  letGoOf(blockId);
  markTipSeen('swipe');
  void impactAsync('soft');
  const putBack = () => {
    restoreBlock(snapshot);
    tellOf('undone', 'deletion');
  };
  offerUndo(say('deleted'), putBack, { kind: 'delete' });
}

export function toggleSavedWithHaptic(blockId: string): void {
  void selectionAsync();
  useNotes.getState().toggleSaved(blockId);
  const isSaved = own(useNotes.getState().data.blocks, blockId)?.saved;
  if (isSaved && isCrazy()) useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
  markTipSeen('swipe');
}
