// Everything that the user changes in a note goes through here, whether it is open or not: a tick
// on the card, a list tool, a typed character. That makes each change undoable.

import type { Tick } from '@/model/notes/tickItems';
import { segmentTypedToday } from '@/model/notes/writtenOn';
import type { Segment } from '@/model/records';
import { isLater, MORNING, timeOfDay } from '@/model/time/clockTime';
import { todayKey } from '@/model/time/dayKey';
import { mayChangeNote } from '@/sharing/shareAccess';
import type { SmartFormatUndo } from '@/smart/smartFormat';
import { allowNoteChange } from '@/state/allowChange';
import { useNotes } from '@/state/useNotes';
import { recordStep, type StepKind } from './history';
import { noteOf } from './noteOf';

/** Whether the user may change the note: not when it was shared with them only to read. */
export const isWritable = (blockId: string): boolean =>
  mayChangeNote(useNotes.getState().data, blockId);

/** Like `isWritable`, for the start of a change: if it isn't allowed, tells the user so. */
export const mayWrite = (blockId: string): boolean =>
  allowNoteChange(useNotes.getState().data, blockId);

export const segmentsOf = (blockId: string): readonly Segment[] => noteOf(blockId)?.segments ?? [];

export function writeTitle(blockId: string, title: string, how: StepKind = 'typed'): void {
  recordStep(blockId, () => useNotes.getState().setTitle(blockId, title), how);
}

/** `change` returns its input when there is nothing to change. */
export function writeSegments(
  blockId: string,
  change: (segments: readonly Segment[]) => readonly Segment[],
): void {
  recordStep(blockId, () => useNotes.getState().setSegments(blockId, change));
}

export function writeSegment(
  blockId: string,
  segId: string,
  change: (segment: Segment) => Segment,
  how?: StepKind,
): void {
  recordStep(blockId, () => useNotes.getState().setSegment(blockId, segId, change), how);
}

/**
 * A segment after the user has typed or spoken in it, or pasted something: "tomorrow" then is the day after today, also
 * in a note that is some days old.
 */
export function withTypedDays(blockId: string, before: Segment, typed: Segment): Segment {
  const today = todayKey();
  const isNight = isLater(MORNING, timeOfDay(Date.now()));
  return segmentTypedToday(noteOf(blockId)?.dayKey ?? today, before, typed, { today, isNight });
}

/** `writeSegment` for what the user has typed or spoken. */
export const writeTyped: typeof writeSegment = (blockId, segId, change, how) =>
  writeSegment(blockId, segId, (before) => withTypedDays(blockId, before, change(before)), how);

/** Ticks an item as the tick says, whatever it was before. */
export function writeTick(tick: Tick): void {
  if (mayWrite(tick.blockId)) recordStep(tick.blockId, () => useNotes.getState().tickItems([tick]));
}

/** Brings back the text from before Smart Format. */
export const takeBackFormat = (blockId: string, undo: readonly SmartFormatUndo[]): void =>
  recordStep(blockId, () => useNotes.getState().undoSmartFormat(undo));
