import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor } from '@/model/time/dayKey';
import { listDay } from '@/model/time/listDay';
import { beginningOf, readWhen } from '@/model/time/readWhen';

/**
 * When an item of a list reminds: at the time it names, on the day it names or its list is about. Null
 * when it names no time to come. `noteDay` is the day of its note.
 *
 *     itemReminderAt(block, segId, 'Call the bank at 3pm', noteDay, now) // today at 15:00
 */
export function itemReminderAt(
  block: Block,
  segId: string,
  itemText: string,
  noteDay: Date,
  now: Date,
): Date | null {
  const written = dayKeyFor(noteDay);
  const when = readWhen(visibleText(itemText), written);
  const at = when.time && beginningOf(when, listDay(block, segId, written));
  return at && at > now ? at : null;
}
