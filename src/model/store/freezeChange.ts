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
  if (typeof value !== 'object' || value === null || Object.isFrozen(value)) return;
  Object.freeze(value);
  for (const part of Object.values(value)) freezeNew(part);
}
