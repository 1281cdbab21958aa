// Everything a person changes in a note goes through here, open or not: a tick on the card, a list
// tool, a typed character. So a note shared only for reading can't be changed by any of them.

import type { Tick } from '@/model/notes/tickItems';
import { own } from '@/model/own';
import type { Segment } from '@/model/records';
import { blockShare, shareAccess } from '@/sharing/shareAccess';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { recordStep, type StepKind } from './history';

/** Whether the user may change the note: not when it was shared with them only to read. */
export const isWritable = (blockId: string): boolean =>
  shareAccess(blockShare(useNotes.getState().data, blockId)) === 'full';

/** Whether the note may be changed; when it may not, the user is told. */
export function mayWrite(blockId: string): boolean {
  if (isWritable(blockId)) return true;
  const message = 'Shared with you to read';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
  return false;
}

export const segmentsOf = (blockId: string): readonly Segment[] =>
  own(useNotes.getState().data.blocks, blockId)?.segments ?? [];

export function writeTitle(blockId: string, title: string, how: StepKind = 'typed'): void {
  write(blockId, () => useNotes.getState().setTitle(blockId, title), how);
}

/** `change` returns its input when there is nothing to change. */
export function writeSegments(
  blockId: string,
  change: (segments: readonly Segment[]) => readonly Segment[],
  how?: StepKind,
): void {
  write(blockId, () => useNotes.getState().setSegments(blockId, change), how);
}

export function writeSegment(
  blockId: string,
  segId: string,
  change: (segment: Segment) => Segment,
  how?: StepKind,
): void {
  write(blockId, () => useNotes.getState().setSegment(blockId, segId, change), how);
}

/** Ticks an item as the tick says, whatever it was before. */
export function writeTick(tick: Tick): void {
  write(tick.blockId, () => useNotes.getState().tickItems([tick]));
}

function write(blockId: string, change: () => void, how?: StepKind): void {
  if (mayWrite(blockId)) recordStep(change, how);
}
