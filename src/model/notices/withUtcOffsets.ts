import { timeOfId } from '@/model/newId';
import type { Block, Millis } from '@/model/records';
import { changeItems } from '@/model/rows/changeItems';
import { utcOffsetAt } from '@/model/time/utcOffset';
import { namesTime } from './namesTime';

/**
 * Stores the phone's present UTC offset in each typed item that names a time. Call it when the user leaves the note.
 * 'Call Jo at 8', written in the evening, then still means the evening after a flight to another time zone.
 */
export const withUtcOffsets = (block: Block, now: Millis): Block =>
  changeItems(block, (item) => {
    const needsNone = item.utcOffset !== undefined || timeOfId(item.id) === undefined;
    return needsNone || !namesTime(item) ? item : { ...item, utcOffset: utcOffsetAt(now) };
  });
