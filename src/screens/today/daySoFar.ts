import { blocksForDay } from '@/model/notes/noteOperations';
import { isUnderWay, ownNoteIds } from '@/model/notes/ownNotes';
import { writtenItems } from '@/model/notes/writtenItems';
import type { DayKey, NoteData } from '@/model/records';
import type { DaySoFar } from '@/voice/endLine';

/** What there is to say of Today below its notes; null while it is empty or just begun. */
export function daySoFar(data: NoteData, dayKey: DayKey): DaySoFar | null {
  const ids = ownNoteIds(data, dayKey, true);
  if (!isUnderWay(data, ids)) return null;
  // A list that was pinned today is not done because it stands above the others.
  const items = blocksForDay(data, dayKey).flatMap(writtenItems);
  const done = items.filter((item) => item.done).length;
  return { dayKey, notes: ids.length, open: items.length - done, done };
}
