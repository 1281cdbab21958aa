import type { Block, DayKey } from '@/model/records';
import { dayKeyFor } from '@/model/time/dayKey';
import { beginningOf } from '@/model/time/readWhen';
import { readItemTime } from './itemTimes';

/**
 * When an item of a list reminds: at the time it names, on the day it names or its list is about. Null
 * when it names no time to come. `noteDay` is the day of its note, `writtenOn` the item's own.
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
