import { changesSinceCopy } from '@/model/layeredMap';
import type { NotesState } from './notesState';

/**
 * Freezes what a change brought in, so that code that changes a record in place fails at once. What
 * was in the store before is frozen already and isn't walked again.
 */
export function freezeChange({ data, settings }: NotesState): void {
  freezeNew(data);
  freezeNew(settings);
}

function freezeNew(value: unknown): void {
  if (typeof value !== 'object' || value === null) return;
  // A map in layers refuses changes by itself, and what lies under them is frozen already.
  const part = changesSinceCopy(value) ?? value;
  if (Object.isFrozen(part)) return;
  Object.freeze(part);
  for (const member of Object.values(part)) freezeNew(member);
}
