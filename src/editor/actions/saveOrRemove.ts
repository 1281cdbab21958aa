import { announce } from '@/platform/announce';
import { noteOf } from '../edits/noteOf';
import { deleteLastCopy, toggleSavedWithHaptic } from './keepOrDelete';

/** Saves a note, or removes it from Saved. One that stands nowhere else would be deleted with that, so this asks first. */
export function saveOrRemove(blockId: string): void {
  const { saved, standalone } = noteOf(blockId) ?? {};
  if (saved && standalone) {
    void deleteLastCopy(blockId);
  } else {
    toggleSavedWithHaptic(blockId);
    announce(saved ? 'Removed from Saved' : 'Saved');
  }
}
