import { byId } from '@/model/byId';
import { valuesOf, withChanges } from '@/model/layeredMap';
import { insertAt, moveWithin } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Segment } from '@/model/records';
import { createdNow } from '@/model/time/utcOffset';
import { blockIsEmpty } from './emptiness';

/** A removed note, and its place on its page or day: -1 when it stood on neither. */
export type BlockSnapshot = { readonly block: Block; readonly index: number };

/** Puts a new note on its day, at the end when no index is given. */
export function insertBlock(data: NoteData, block: Block, index?: number): NoteData {
  const days = insertOnDay(data.days, block.dayKey, block.id, index);
  return withBlocks({ ...data, days }, [block]);
}

/** The data with these notes, in the place of those with the same ids. Their lists stay as they are. */
export function withBlocks(data: NoteData, blocks: readonly Block[]): NoteData {
  return { ...data, blocks: withChanges(data.blocks, byId(blocks)) };
}

export function insertOnDay(
  days: NoteData['days'],
  dayKey: DayKey,
  id: string,
  index?: number,
): NoteData['days'] {
  return { ...days, [dayKey]: insertAt(own(days, dayKey) ?? [], [id], index) };
}

/** The days without the note on that one; a day without notes has no entry. */
export function removeFromDay(days: NoteData['days'], dayKey: DayKey, id: string) {
  const ids = own(days, dayKey) ?? [];
  const left = ids.filter((other) => other !== id);
  if (left.length === ids.length) return days;
  if (left.length > 0) return { ...days, [dayKey]: left };
  const { [dayKey]: _emptied, ...otherDays } = days;
  return otherDays;
}

export function updateBlock(
  data: NoteData,
  id: string,
  change: (block: Block) => Block,
  updatedAt: Millis,
): NoteData {
  const block = own(data.blocks, id);
  const changed = block && change(block);
  if (!changed || changed === block) return data;
  const isBegun = isUntouched(block) && !blockIsEmpty(changed);
  return withBlocks(data, [{ ...changed, ...(isBegun && createdNow(updatedAt)), updatedAt }]);
}

/**
 * Whether nothing was ever written in the note. Its first words then count as its creation: if it was open since the
 * morning, and the user writes 'Call Jo at 8' in the evening, that means 8pm.
 */
const isUntouched = (block: Block) => block.updatedAt === block.createdAt && blockIsEmpty(block);

export function updateSegments(
  data: NoteData,
  id: string,
  change: (segments: readonly Segment[]) => readonly Segment[],
  updatedAt: Millis,
): NoteData {
  const changeBlock = (block: Block) => {
    const segments = change(block.segments);
    return segments === block.segments ? block : { ...block, segments };
  };
  return updateBlock(data, id, changeBlock, updatedAt);
}

export function updateSegment(
  data: NoteData,
  blockId: string,
  segId: string,
  change: (segment: Segment) => Segment,
  updatedAt: Millis,
): NoteData {
  const changeOne = (segment: Segment) => (segment.id === segId ? change(segment) : segment);
  return updateSegments(data, blockId, (all) => mapChanged(all, changeOne), updatedAt);
}

/** Takes the note out, and returns what `restoreBlock` needs to put it back. */
export function removeBlock(
  data: NoteData,
  id: string,
): { readonly data: NoteData; readonly snapshot: BlockSnapshot | null } {
  const block = own(data.blocks, id);
  if (!block) return { data, snapshot: null };
  const blocks = withChanges(data.blocks, { [id]: undefined });

  const page = block.pageId && own(data.pages, block.pageId);
  if (page) {
    const blockIds = page.blockIds.filter((other) => other !== id);
    const pages = { ...data.pages, [page.id]: { ...page, blockIds } };
    return {
      data: { ...data, blocks, pages },
      snapshot: { block, index: page.blockIds.indexOf(id) },
    };
  }
  return {
    data: { ...data, blocks, days: removeFromDay(data.days, block.dayKey, id) },
    snapshot: { block, index: (own(data.days, block.dayKey) ?? []).indexOf(id) },
  };
}

export function restoreBlock(data: NoteData, { block, index }: BlockSnapshot): NoteData {
  if (own(data.blocks, block.id)) return data;
  if (block.pageId) {
    const page = own(data.pages, block.pageId);
    if (!page) {
      const { pageId: _gone, ...onDay } = block;
      return insertBlock(data, onDay);
    }
    const blockIds = insertAt(page.blockIds, [block.id], index);
    const pages = { ...data.pages, [page.id]: { ...page, blockIds } };
    return withBlocks({ ...data, pages }, [block]);
  }
  const isListed = index >= 0 && !block.standalone;
  return isListed ? insertBlock(data, block, index) : withBlocks(data, [block]);
}

/** Moves a note within its day. */
export function moveBlock(data: NoteData, dayKey: DayKey, from: number, to: number): NoteData {
  const ids = own(data.days, dayKey) ?? [];
  const moved = moveWithin(ids, from, to);
  return moved === ids ? data : { ...data, days: { ...data.days, [dayKey]: moved } };
}

/** Whether the note is empty and may go. A shared one stays: to empty it is not to leave it. */
export const canPrune = (block: Block) => !block.saved && !block.shared && blockIsEmpty(block);

/** Removes the notes in which nothing was written, unless they are saved or shared. */
export function pruneEmptyBlocks(data: NoteData): NoteData {
  return valuesOf(data.blocks)
    .filter(canPrune)
    .reduce((rest, block) => removeBlock(rest, block.id).data, data);
}

/** The day's notes, top first. */
export function blocksForDay(data: NoteData, dayKey: DayKey): Block[] {
  return (own(data.days, dayKey) ?? []).flatMap((id) => own(data.blocks, id) ?? []);
}
