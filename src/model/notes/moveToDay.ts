import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { insertOnDay, removeFromDay, updateBlock } from './noteOperations';
import { putOnDay } from './writtenOn';

/** The day a note left, and its place there. */
export type DayMoveUndo = { readonly id: string; readonly from: DayKey; readonly index: number };

export const nextDayKey = (dayKey: DayKey): DayKey => addDays(dayKey, 1);

/** Whether a note can be put off: only an ordinary one of today, not one that repeats, is pinned or shared. */
export function canMoveToTomorrow(block: Block, today: DayKey): boolean {
  const { dayKey, pageId, movedTo, scheduleId, pinned, standalone, shared } = block;
  return dayKey === today && !(pageId || movedTo || scheduleId || pinned || standalone || shared);
}

/** Moves a note to the top of another day. Null when it stands on no day, or on that one already. */
export function moveBlockToDay(
  data: NoteData,
  id: string,
  dayKey: DayKey,
  updatedAt: Millis,
): { readonly data: NoteData; readonly undo: DayMoveUndo } | null {
  const from = own(data.blocks, id)?.dayKey;
  const index = from ? placeOnDay(data, from, id) : -1;
  if (!from || index < 0 || from === dayKey) return null;
  return { data: place(data, id, dayKey, 0, updatedAt), undo: { id, from, index } };
}

/** Moves the note back, unless it has left that day's list for a page or the Saved list since. */
export function undoMoveToDay(
  data: NoteData,
  { id, from, index }: DayMoveUndo,
  updatedAt: Millis,
): NoteData {
  const dayKey = own(data.blocks, id)?.dayKey;
  if (!dayKey || dayKey === from || placeOnDay(data, dayKey, id) < 0) return data;
  return place(data, id, from, index, updatedAt);
}

const placeOnDay = (data: NoteData, dayKey: DayKey, id: string) =>
  (own(data.days, dayKey) ?? []).indexOf(id);

function place(data: NoteData, id: string, to: DayKey, index: number, updatedAt: Millis): NoteData {
  const from = own(data.blocks, id)?.dayKey ?? to;
  // A list from a damaged backup may name the note already: it must not stand there twice.
  const days = removeFromDay(removeFromDay(data.days, from, id), to, id);
  const moved = updateBlock(data, id, (block) => putOnDay(block, to), updatedAt);
  return { ...moved, days: insertOnDay(days, to, id, index) };
}
