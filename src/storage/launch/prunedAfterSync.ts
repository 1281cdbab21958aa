import { mayBeSynced } from '@/model/exchange/tombstone';
import { valuesOf } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';
import type { Settings } from '@/model/settings';

/** The notes that the launch removed as empty and that sync would bring back without a tombstone. */
export function prunedAfterSync(
  loaded: NoteData,
  pruned: NoteData,
  settings: Settings,
): readonly Block[] {
  if (pruned === loaded) return [];
  return valuesOf(loaded.blocks).filter(
    (block) => !own(pruned.blocks, block.id) && mayBeSynced(block, settings),
  );
}
