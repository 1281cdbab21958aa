import { mapChanged } from '@/model/mapChanged';
import { updateSegments } from '@/model/notes/noteOperations';
import type { Millis, NoteData, Segment } from '@/model/records';
import { pageBlocks } from './pages';

/** A checklist item and the note it stands in. */
export type ItemRef = { readonly blockId: string; readonly itemId: string };

/** The ticked items of a page, which `retick` needs after its checklists were reset. */
export function tickedItems(data: NoteData, pageId: string): ItemRef[] {
  return pageBlocks(data, pageId).flatMap(({ id: blockId, segments }) =>
    segments
      .flatMap((segment) => (segment.type === 'checklist' ? segment.items : []))
      .filter((item) => item.done)
      .map((item) => ({ blockId, itemId: item.id })),
  );
}

/** Ticks the items again, as far as they still exist. */
export function retick(data: NoteData, refs: readonly ItemRef[], updatedAt: Millis): NoteData {
  let result = data;
  for (const blockId of new Set(refs.map((ref) => ref.blockId))) {
    const inBlock = refs.filter((ref) => ref.blockId === blockId);
    const ticked = new Set(inBlock.map((ref) => ref.itemId));
    const tick = (segment: Segment) => tickIn(segment, ticked);
    result = updateSegments(result, blockId, (all) => mapChanged(all, tick), updatedAt);
  }
  return result;
}

function tickIn(segment: Segment, ticked: ReadonlySet<string>): Segment {
  if (segment.type !== 'checklist') return segment;
  const items = mapChanged(segment.items, (item) =>
    ticked.has(item.id) && !item.done ? { ...item, done: true } : item,
  );
  return items === segment.items ? segment : { ...segment, items };
}
