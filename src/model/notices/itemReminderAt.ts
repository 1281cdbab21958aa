import type { Block, DayKey } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';
import { beginningOf } from '@/model/time/readWhen';
import { readItemTime } from './itemTimes';

/**
 * When to remind of a list item: at the time in its text, on the day named there or in the note around it. Null if it
 * names no time, or one that is past. `noteDay` is the day of its note, and `writtenOn` the day on which the item was
 * written.
 *
 *     itemReminderAt(block, segId, 'Call the bank at 3pm', noteDay, now) // today at 15:00
 */
export function itemReminderAt(
  block: Block,
  segId: string,
  text: string,
  noteDay: Date,
  now: Date,
  writtenOn?: DayKey,
): Date | null {
  const found = readItemTime(block, segId, { text, writtenOn }, dayKeyFor(noteDay));
  const at = found && beginningOf(found.when, found.day);
  return at && at > now ? at : null;
}
