import type { Block } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { listDay } from '@/model/time/foundDates';
import { reminderMoment } from '@/model/time/reminderMoment';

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
  const text = visibleText(itemText).trim();
  return text ? reminderMoment(text, listDay(block, segId, noteDay), now) : null;
}
