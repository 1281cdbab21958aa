import { tombstone } from '@/model/exchange/tombstone';
import { deleteDay } from '@/model/notes/deleteDay';
import { type DayMoveUndo, moveBlockToDay, undoMoveToDay } from '@/model/notes/moveToDay';
import { moveBlock } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import type { NotesAccess } from './notesState';

export const dayActions = ({ read, write }: NotesAccess) => ({
  /** Moves a note within its day. */
  moveBlock: (dayKey: DayKey, from: number, to: number) =>
    write({ data: moveBlock(read().data, dayKey, from, to) }),

  /** Moves a note to the top of another day; null when it can't move there. */
  moveToDay: (id: string, dayKey: DayKey): DayMoveUndo | null => {
    const moved = moveBlockToDay(read().data, id, dayKey, Date.now());
    if (moved) write({ data: moved.data });
    return moved?.undo ?? null;
  },

  undoMoveToDay: (undo: DayMoveUndo) =>
    write({ data: undoMoveToDay(read().data, undo, Date.now()) }),

  /** Removes a day. Its saved notes stay in the Saved list, and its pinned and shared ones on Today. */
  deleteDay: (dayKey: DayKey) => {
    const { data, settings } = read();
    const now = Date.now();
    const ids = own(data.days, dayKey) ?? [];
    const rest = deleteDay(data, dayKey, todayKey(now), now);
    const gone = ids.filter((id) => !own(rest.blocks, id));
    write({ data: rest, settings: tombstone(settings, gone, now) });
  },
});
