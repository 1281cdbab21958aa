import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';

/**
 * The notes that tidying up at launch removed and that others may still have: shared ones, and those
 * the last sync can have carried away. Without a tombstone they'd come back from there.
 */
export function launchPruneTombstones(
  loaded: NoteData,
  pruned: NoteData,
  syncLastAt: Millis | null,
): string[] {
  if (pruned === loaded) return [];
  return Object.values(loaded.blocks)
    .filter(({ id }) => !own(pruned.blocks, id))
    .filter(({ shared, createdAt }) => shared || (syncLastAt !== null && createdAt <= syncLastAt))
    .map(({ id }) => id);
}
