import { valuesOf } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Millis, NoteData } from '@/model/records';

/**
 * The ids of notes that the launch removed as empty and that other devices may have from the last sync.
 * Without a tombstone, sync would bring them back.
 */
export function launchPruneTombstones(
  loaded: NoteData,
  pruned: NoteData,
  syncLastAt: Millis | null,
): string[] {
  if (pruned === loaded || syncLastAt === null) return [];
  return valuesOf(loaded.blocks)
    .filter(({ id }) => !own(pruned.blocks, id))
    .filter(({ createdAt }) => createdAt <= syncLastAt)
    .map(({ id }) => id);
}
