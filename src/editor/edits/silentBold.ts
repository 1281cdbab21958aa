import type { SmartFormatUndo } from '@/smart/smartFormat';
import { stillAsMade } from '@/smart/smartFormatReport';
import { useNotes } from '@/state/useNotes';
import { takeBackFormat } from './writeNote';

// A pass that only bolded words shows no message. Until the note changes, its menu offers to undo it.

const remembered = new Map<string, readonly SmartFormatUndo[]>();

export function rememberSilentBold(blockId: string, undo: readonly SmartFormatUndo[]): void {
  remembered.set(blockId, undo);
}

/** Whether the note is still as its last silent pass left it. */
export function canUndoBold(blockId: string): boolean {
  const undo = remembered.get(blockId);
  if (undo && stillAsMade(useNotes.getState().data, undo)) return true;
  remembered.delete(blockId);
  return false;
}

export function undoBold(blockId: string): void {
  const undo = remembered.get(blockId);
  if (undo && canUndoBold(blockId)) takeBackFormat(blockId, undo);
  remembered.delete(blockId);
}
