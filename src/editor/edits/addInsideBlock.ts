import { isListKind, isPageOnlyKind } from '@/model/kinds';
import { insertAt } from '@/model/lists';
import { segmentIsEmpty } from '@/model/notes/emptiness';
import { firstFocusKey, focusKeys } from '@/model/notes/focusKeys';
import {
  makeLinkSegment,
  makePageSegment,
  makeRowSegment,
  makeTextSegment,
  type NewBlockKind,
} from '@/model/notes/makeBlock';
import type { Segment } from '@/model/records';
import { continueList } from '@/model/rows/continueList';
import { useUI } from '@/state/useUI';
import { writeBelow } from './segmentEdits';
import { segmentOfKey } from './segmentOfKey';
import { segmentsOf, writeSegment, writeSegments } from './writeNote';

/** The kinds of segments that need no further input to be inserted. */
export type InsertedKind = Exclude<NewBlockKind, 'location'>;

/** Adds a segment where the caret is, or was before the block picker took the keyboard's place. */
export function addInsideBlock(blockId: string, kind: InsertedKind): void {
  const { focusedKey, picker, markEdited, requestFocus } = useUI.getState();
  const key = focusedKey ?? picker?.returnKey ?? '';
  const anchor = segmentOfKey(segmentsOf(blockId), key);

  const continued = anchor && isListKind(kind) && continueList(anchor, kind, itemOfKey(key));
  if (continued) {
    writeSegment(blockId, anchor.id, () => continued.segment);
    requestFocus(focusKeys.item(continued.focusId));
    return;
  }

  const added = makeSegment(kind);
  writeSegments(blockId, (segments) => insertAfter(segments, anchor, added));
  markEdited(added.id);
  const isBegun = anchor?.type === 'text' && !segmentIsEmpty(anchor);
  const next = firstFocusKey(added) ?? (isBegun ? focusKeys.seg(anchor.id) : null);
  if (next) requestFocus(next, givenTitle(added));
  // A divider has no field: the user goes on below it.
  else writeBelow(blockId, added.id);
}

const itemOfKey = (key: string) => (key.startsWith('item:') ? key.slice('item:'.length) : '');

/** New columns have a title already. It is selected, so that typing replaces it. */
const givenTitle = (added: Segment) =>
  added.type === 'columns' ? { start: 0, end: added.left.title.length } : undefined;

function makeSegment(kind: InsertedKind): Segment {
  if (kind === 'text') return makeTextSegment();
  if (kind === 'link') return makeLinkSegment();
  return isPageOnlyKind(kind) ? makePageSegment(kind) : makeRowSegment(kind);
}

/**
 * Inserts a segment after the anchor, or in place of the anchor if that is an empty text. Without
 * an anchor it comes first.
 */
export function insertAfter(
  segments: readonly Segment[],
  anchor: Segment | undefined,
  added: Segment,
): readonly Segment[] {
  const at = anchor ? segments.indexOf(anchor) : -1;
  if (anchor?.type !== 'text') return insertAt(segments, [added], at + 1);
  const isNewLine = added.type === 'text' && segmentIsEmpty(added);
  if (segmentIsEmpty(anchor) && !isNewLine) return segments.with(at, added);
  // Removes the line break that the user typed to go on below.
  const text = anchor.text.replace(/\n$/, '');
  const kept = text === anchor.text ? anchor : { ...anchor, text };
  return segments.toSpliced(at, 1, kept, added);
}
