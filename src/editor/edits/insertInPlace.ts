import { firstFocusKey, focusKeys } from '@/model/notes/focusKeys';
import type { BlockSnapshot } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { Block, NoteData, Segment } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { insertAfter } from './addInsideBlock';
import { noteOf } from './noteOf';
import { segmentOfKey } from './segmentOfKey';
import { writeSegments } from './writeNote';

/**
 * Where the caret is in the open note, for something that is inserted later: a photo still to be
 * taken.
 */
export type CaretPlace = BlockSnapshot & { readonly anchor: Segment | undefined };

export function caretPlace(): CaretPlace | null {
  const { editing, focusedKey, picker } = useUI.getState();
  const block = editing && noteOf(editing.blockId);
  if (!block) return null;
  return placeBelow(block, segmentOfKey(block.segments, focusedKey ?? picker?.returnKey ?? ''));
}

/** The place below a segment. Without one, it is the first in the note. */
export const placeBelow = (block: Block, anchor: Segment | undefined): CaretPlace => ({
  block,
  index: siblings(useNotes.getState().data, block).indexOf(block.id),
  anchor,
});

export const endOfNote = (block: Block): CaretPlace => ({
  block,
  index: -1,
  anchor: block.segments.at(-1),
});

const siblings = (data: NoteData, { pageId, dayKey }: Block) =>
  (pageId ? own(data.pages, pageId)?.blockIds : own(data.days, dayKey)) ?? [];

/**
 * The segment that is now above the caret's place; undefined when the place comes first. The text
 * above may have become other segments meanwhile, so this looks for the first one that stood below.
 */
export function segmentAbove(
  { block, anchor }: CaretPlace,
  now: readonly Segment[],
): Segment | undefined {
  if (!anchor) return undefined;
  const following = block.segments.slice(block.segments.indexOf(anchor) + 1);
  const below = new Set(following.map(({ id }) => id));
  const next = now.findIndex(({ id }) => below.has(id));
  return now[(next === -1 ? now.length : next) - 1];
}

/**
 * Puts a segment where the caret was. Meanwhile the note may have been left: then its text may have
 * become other segments, or an empty note is gone and comes back for this one.
 */
export function insertInPlace(place: CaretPlace, added: Segment): void {
  const { block, index } = place;
  const { data, restoreBlock } = useNotes.getState();
  const now = own(data.blocks, block.id);
  if (!now) {
    restoreBlock({ block: { ...block, segments: [added] }, index });
    return;
  }
  writeSegments(block.id, (segments) =>
    insertAfter(segments, segmentAbove(place, segments), added),
  );
  // If the user went on writing meanwhile, the caret stays with their words.
  if (now !== block || useUI.getState().editing?.blockId !== block.id) return;
  const key = added.type === 'photo' ? focusKeys.caption(added.id) : firstFocusKey(added);
  if (key) useUI.getState().requestFocus(key);
}
