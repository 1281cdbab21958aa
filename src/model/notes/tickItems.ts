import { valuesOf } from '@/model/layeredMap';
import { mapChanged } from '@/model/mapChanged';
import type { Block, ListItem, Millis, NoteData, Segment } from '@/model/records';
import { changeItemsIn } from '@/model/rows/changeItems';
import { updateSegments } from './noteOperations';

/** A checklist item, and whether it is or shall be ticked. */
export type Tick = { readonly blockId: string; readonly itemId: string; readonly done: boolean };

/** Ticks or unticks items, as far as they still exist. Of two ticks for one item the later wins. */
export function tickItems(data: NoteData, ticks: readonly Tick[], updatedAt: Millis): NoteData {
  let result = data;
  for (const blockId of new Set(ticks.map((tick) => tick.blockId))) {
    const inNote = ticks.filter((tick) => tick.blockId === blockId);
    const wanted = new Map(inNote.map(({ itemId, done }) => [itemId, done]));
    const tick = (segment: Segment) => tickIn(segment, wanted);
    result = updateSegments(result, blockId, (all) => mapChanged(all, tick), updatedAt);
  }
  return result;
}

function tickIn(segment: Segment, wanted: ReadonlyMap<string, boolean>): Segment {
  if (segment.type !== 'checklist') return segment;
  return changeItemsIn(segment, (item) => {
    const was = item.done ?? false;
    const done = wanted.get(item.id) ?? was;
    return done === was ? item : { ...item, done };
  });
}

const checklistItems = ({ segments }: Block): readonly ListItem[] =>
  segments.flatMap((segment) => (segment.type === 'checklist' ? segment.items : []));

/** The state of every checklist item in a note. */
export const ticksIn = (block: Block): readonly Tick[] =>
  checklistItems(block).map(({ id, done = false }) => ({ blockId: block.id, itemId: id, done }));

/** The state of an item in any note; undefined when no checklist has it. */
export function findTick({ blocks }: NoteData, itemId: string): Tick | undefined {
  for (const block of valuesOf(blocks)) {
    const tick = ticksIn(block).find((each) => each.itemId === itemId);
    if (tick) return tick;
  }
  return undefined;
}
