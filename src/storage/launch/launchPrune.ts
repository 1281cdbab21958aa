import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';

/**
 * The notes that tidying up at launch removed and that the last sync can have carried away. Without a
 * tombstone they'd come back from there.
 */
export function launchPruneTombstones(
  loaded: NoteData,
  pruned: NoteData,
  syncLastAt: Millis | null,
): string[] {
  if (pruned === loaded || syncLastAt === null) return [];
  return Object.values(loaded.blocks)
    .filter(({ id }) => !own(pruned.blocks, id))
    .filter(({ createdAt }) => createdAt <= syncLastAt)
    .map(({ id }) => id);
}
