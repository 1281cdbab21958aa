import { isSame } from '@/model/isSame';
import { whereTheyDiffer } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Block, NoteData } from '@/model/records';

/** Whether two devices have the same notes. */
export function sameNotes(ours: NoteData, theirs: NoteData): boolean {
  const [here, there] = whereTheyDiffer(ours.blocks, theirs.blocks);
  return isSame(here, there) && isSame(ours.days, theirs.days) && isSame(ours.pages, theirs.pages);
}

/** Reuses the day lists and pages of `before` where they are equal, so that a later comparison by identity works. */
export function keepSame(before: NoteData, after: NoteData): NoteData {
  const data = {
    blocks: after.blocks,
    days: keepSameEntries(before.days, after.days),
    pages: keepSameEntries(before.pages, after.pages),
  };
  return sameNotes(before, data) ? before : data;
}

function keepSameEntries<V>(before: Readonly<Record<string, V>>, after: typeof before) {
  if (before === after) return before;
  let isSameMap = Object.keys(before).length === Object.keys(after).length;
  const kept = Object.entries(after).map(([key, value]) => {
    const old = own(before, key);
    const isKept = old !== undefined && isSame(old, value);
    isSameMap &&= isKept;
    return [key, isKept ? old : value];
  });
  return isSameMap ? before : Object.fromEntries(kept);
}

/** Whether no note has moved to another day or page, so that the lists needn't be rebuilt. */
export function keepsPlaces(before: NoteData, after: NoteData): boolean {
  if (before.days !== after.days || before.pages !== after.pages) return false;
  const [old, recent] = whereTheyDiffer(before.blocks, after.blocks);
  const placeOf = (block: Block | undefined) =>
    block && [block.dayKey, block.pageId, block.standalone, block.shared];
  return Object.keys({ ...old, ...recent }).every((id) =>
    isSame(placeOf(own(old, id)), placeOf(own(recent, id))),
  );
}
