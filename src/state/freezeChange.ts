import { changesSinceCopy } from '@/model/layeredMap';
import type { NotesState } from './notesState';

/**
 * Freezes the new records of a change, so that code that mutates a record fails at once. Records that were in
 * the store before are frozen already and are skipped.
 */
export function freezeChange({ data, settings }: NotesState): void {
  freezeNew(data);
  freezeNew(settings);
}

function freezeNew(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  // A layered map can't be mutated anyway, and the records below its changes are frozen already.
  const part = changesSinceCopy(value) ?? value;
  if (Object.isFrozen(part)) return;
  Object.freeze(part);
  for (const member of Object.values(part)) freezeNew(member);
}
