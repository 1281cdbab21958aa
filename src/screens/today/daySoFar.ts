import { blocksForDay } from '@/model/notes/noteOperations';
import { isUnderWay, ownNoteIds } from '@/model/notes/ownNotes';
import { writtenItems } from '@/model/notes/writtenItems';
import type { DayKey, NoteData } from '@/model/records';
import type { DaySoFar } from '@/voice/endLine';

/**
 * The numbers for the closing line below Today's notes; null while the day is empty or just begun.
 */
export function daySoFar(data: NoteData, dayKey: DayKey): DaySoFar | null {
  const ids = ownNoteIds(data, dayKey, true);
  if (!isUnderWay(data, ids)) return null;
  // Counts pinned lists, too, though they stand above the others.
  const items = blocksForDay(data, dayKey).flatMap(writtenItems);
  const done = items.filter((item) => item.done).length;
  return { dayKey, notes: ids.length, open: items.length - done, done };
}
