import { isSame } from '@/model/isSame';
import { withHalfDays } from '@/model/notices/withHalfDays';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData, Segment } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { insertOnDay, removeFromDay, updateBlock } from './noteOperations';
import { titleOnItsDay } from './titleOnItsDay';
import { putOff } from './writtenOn';

/** The day a note left, and its place and title there. */
export type DayMoveUndo = {
  readonly id: string;
  readonly from: DayKey;
  readonly index: number;
  /** Only if the title changed with the day. */
  readonly title?: string;
  /** The content before and after the move, which changes "at 8" to "at 8pm" if that was meant. */
  readonly before: readonly Segment[];
  readonly after: readonly Segment[];
};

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
  const block = own(data.blocks, id);
  const from = block?.dayKey;
  const index = from ? placeOnDay(data, from, id) : -1;
  if (!from || index < 0 || from === dayKey) return null;
  const title = dayKey === nextDayKey(from) ? titleOnItsDay(block.title) : block.title;
  const moved = putOff({ ...withHalfDays(block), title }, dayKey);
  const undo = {
    id,
    from,
    index,
    ...(title !== block.title && { title: block.title }),
    before: block.segments,
    after: moved.segments,
  };
  return { data: place(data, moved, from, 0, updatedAt), undo };
}

/** Moves the note back, unless it has left that day's list for a page or the Saved list since. */
export function undoMoveToDay(
  data: NoteData,
  { id, from, index, title, before, after }: DayMoveUndo,
  updatedAt: Millis,
): NoteData {
  const block = own(data.blocks, id);
  const dayKey = block?.dayKey;
  if (!dayKey || dayKey === from || placeOnDay(data, dayKey, id) < 0) return data;
  const moved = isSame(block.segments, after)
    ? { ...block, dayKey: from, segments: before }
    : putOff(block, from);
  // The user may have given it another title since.
  const isAsMoved = title !== undefined && block.title === titleOnItsDay(title);
  return place(data, isAsMoved ? { ...moved, title } : moved, dayKey, index, updatedAt);
}

const placeOnDay = (data: NoteData, dayKey: DayKey, id: string) =>
  (own(data.days, dayKey) ?? []).indexOf(id);

/** Saves a note that came from another day, and puts it on the list of its own. */
function place(
  data: NoteData,
  moved: Block,
  from: DayKey,
  index: number,
  updatedAt: Millis,
): NoteData {
  const { id, dayKey } = moved;
  // A list from a damaged backup may name the note already: it must not stand there twice.
  const days = removeFromDay(removeFromDay(data.days, from, id), dayKey, id);
  const changed = updateBlock(data, id, () => moved, updatedAt);
  return { ...changed, days: insertOnDay(days, dayKey, id, index) };
}
