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
import { mayWrite } from '../edits/writeNote';

export function deleteBlockWithUndo(blockId: string): void {
  // A note that somebody shared can be let go. One on their page can't be taken from it.
  const note = own(useNotes.getState().data.blocks, blockId);
  if (note?.pageId && !mayWrite(blockId)) return;
  const { deleteBlock, restoreBlock } = useNotes.getState();
  const snapshot = deleteBlock(blockId);
  letGoOf(blockId);
  markTipSeen('swipe');
  if (!snapshot) return;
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
