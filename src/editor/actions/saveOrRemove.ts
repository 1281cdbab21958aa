import { announce } from '@/platform/announce';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { selectionAsync } from '@/ui/haptics';
import { isCrazy } from '@/ui/motion/crazy';
import { markTipSeen } from '@/voice/markTipSeen';
import { noteOf } from '../edits/noteOf';
import { deleteLastCopy } from './deleteNote';

/** Saves a note, or removes it from Saved. One that stands nowhere else would be deleted with that, so this asks first. */
export function saveOrRemove(blockId: string): void {
  const { saved, standalone } = noteOf(blockId) ?? {};
  if (saved && standalone) return void deleteLastCopy(blockId);
  void selectionAsync();
  useNotes.getState().toggleSaved(blockId);
  const isSaved = noteOf(blockId)?.saved;
  if (isSaved && isCrazy()) useUI.setState((ui) => ({ confetti: ui.confetti + 1 }));
  markTipSeen('swipe');
  announce(saved ? 'Removed from Saved' : 'Saved');
}
