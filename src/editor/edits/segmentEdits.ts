// What typing and the keys do to a whole segment of a note.

import { firstContentKey } from '@/model/notes/focusKeys';
import * as removal from '@/model/notes/removeSegment';
import * as below from '@/model/notes/writeBelow';
import type { LinkSegment, Segment } from '@/model/records';
import { useUI } from '@/state/useUI';
import { applyOutcome } from './applyOutcome';
import type { StepKind } from './history';
import { segmentsOf, writeSegment } from './writeNote';

/**
 * Typing in a segment, or drawing in it. A change is dropped when it comes too late: for a segment that
 * is gone, or has become one of another kind.
 */
export function changeSegment<S extends Segment>(
  blockId: string,
  { id, type }: S,
  change: (segment: S) => S,
  how?: StepKind,
): void {
  useUI.getState().markEdited(id);
  const changeIn = (now: Segment) => (now.type === type ? change(now as S) : now);
  writeSegment(blockId, id, changeIn, how);
}

/** A new address forgets the title and the picture that belonged to the old one. */
export function changeLink(blockId: string, segId: string, url: string): void {
  useUI.getState().markEdited(segId);
  const link: LinkSegment = { id: segId, type: 'link', url };
  const isNew = (segment: Segment) => segment.type === 'link' && segment.url !== url;
  writeSegment(blockId, segId, (segment) => (isNew(segment) ? link : segment), 'typed');
}

/**
 * Removes a segment and moves the caret beside it. A note's only segment is replaced by an empty
 * text.
 */
export function removeSegment(blockId: string, segId: string): void {
  applyOutcome(blockId, removal.removeSegment(segmentsOf(blockId), segId));
}

/** Goes on in a text below a segment. */
export function writeBelow(blockId: string, segId: string): void {
  applyOutcome(blockId, below.writeBelow(segmentsOf(blockId), segId));
}

export function backspaceEmptyText(blockId: string, segId: string): void {
  applyOutcome(blockId, removal.backspaceEmptyText(segmentsOf(blockId), segId));
}

/** Puts the keyboard into the note's first field under the title. */
export function focusFirstContent(blockId: string): void {
  const key = firstContentKey(segmentsOf(blockId));
  if (key) useUI.getState().requestFocus(key);
}
