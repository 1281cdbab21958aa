import type { Block, ListItem } from '@/model/records';
import { beginningOf } from '@/model/time/readWhen';
import { readItemTime } from './readItemTime';

/**
 * When to remind of a list item: at the time in its text, on the day named there or in the note around it. Null if it
 * names no time, or one that is past.
 */
export function itemReminderAt(
  block: Block,
  segId: string,
  item: ListItem,
  now: Date,
): Date | null {
  const found = readItemTime(block, segId, item);
  const at = found && beginningOf(found.when, found.day);
  return at && at > now ? at : null;
}
