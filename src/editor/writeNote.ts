import type { Segment } from '@/model/records';
import { useNotes } from '@/model/store/useNotes';
import { blockShare, shareAccess } from '@/sharing/shareAccess';
import { useUI } from '@/ui/useUI';

// Everything a person changes in a note goes through here, open or not: a tick on the card, a list
// tool, a typed character. So a note shared only for reading can't be changed by any of them.

/** Whether the note may be changed; when it may not, the user is told. */
export function mayWrite(blockId: string): boolean {
  if (shareAccess(blockShare(useNotes.getState().data, blockId)) === 'full') return true;
  const message = 'Shared with you to read';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
  return false;
}

export function writeTitle(blockId: string, title: string): void {
  if (mayWrite(blockId)) useNotes.getState().setTitle(blockId, title);
}

/** `change` returns its input when there is nothing to change. */
export function writeSegments(
  blockId: string,
  change: (segments: readonly Segment[]) => readonly Segment[],
): void {
  if (mayWrite(blockId)) useNotes.getState().setSegments(blockId, change);
}

export function writeSegment(
  blockId: string,
  segId: string,
  change: (segment: Segment) => Segment,
): void {
  if (mayWrite(blockId)) useNotes.getState().setSegment(blockId, segId, change);
}
