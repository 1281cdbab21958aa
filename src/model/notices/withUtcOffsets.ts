import { timeOfId } from '@/model/newId';
import type { Block, Millis } from '@/model/records';
import { changeItems } from '@/model/rows/changeItems';
import { utcOffsetAt } from '@/model/time/utcOffset';
import { namesTime } from './namesTime';

/**
 * Gives each item that was typed as one, and names a time, the `utcOffset` of the place where the user is now. Call it
 * when they leave the note. 'Call Jo at 8' then stays in the evening when they fly to where it was written at night.
 */
export const withUtcOffsets = (block: Block, now: Millis): Block =>
  changeItems(block, (item) => {
    const needsNone = item.utcOffset !== undefined || timeOfId(item.id) === undefined;
    return needsNone || !namesTime(item) ? item : { ...item, utcOffset: utcOffsetAt(now) };
  });
