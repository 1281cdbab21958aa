import { isBoolean, isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { mapChanged } from '@/model/mapChanged';
import { withBlocks } from '@/model/notes/noteOperations';
import type { Block, Millis, NoteData, Segment } from '@/model/records';
import { blockShare, shareAccess } from '@/sharing/shareAccess';
import type { Parsed } from '@/storage/inbox/planInbox';

/** A tick made outside the application. It says how the item shall be, so it may come twice. */
export type WidgetToggle = { readonly id: string; readonly done: boolean };

export const parseWidgetToggle = (body: unknown): Parsed<WidgetToggle> =>
  isPlainRecord(body) && isText(body.id) && isBoolean(body.done)
    ? { value: { id: body.id, done: body.done === true } }
    : 'keep';

/** Of two ticks for one item the later counts. A note shared only to read stays as it is. */
export function applyWidgetToggles(
  data: NoteData,
  toggles: readonly WidgetToggle[],
  now: Millis,
): NoteData {
  if (toggles.length === 0) return data;
  const wanted = new Map(toggles.map(({ id, done }) => [id, done]));

  const tickIn = (segment: Segment): Segment => {
    if (segment.type !== 'checklist') return segment;
    const items = mapChanged(segment.items, (item) => {
      const done = wanted.get(item.id) ?? item.done ?? false;
      return done === (item.done ?? false) ? item : { ...item, done };
    });
    return items === segment.items ? segment : { ...segment, items };
  };
  const changed = Object.values(data.blocks).flatMap((block): readonly Block[] => {
    const segments = mapChanged(block.segments, tickIn);
    const isSame = segments === block.segments;
    if (isSame || shareAccess(blockShare(data, block.id)) === 'read') return [];
    return [{ ...block, segments, updatedAt: now }];
  });
  return changed.length > 0 ? withBlocks(data, changed) : data;
}

/** Whether the item is ticked; null when no checklist has it. */
export function itemDone({ blocks }: NoteData, itemId: string): boolean | null {
  for (const { segments } of Object.values(blocks)) {
    for (const segment of segments) {
      const item =
        segment.type === 'checklist' && segment.items.find((candidate) => candidate.id === itemId);
      if (item) return item.done ?? false;
    }
  }
  return null;
}
