import { isListSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { timeOfId } from '@/model/newId';
import type { Block, Millis } from '@/model/records';
import { utcOffsetAt } from '@/model/time/utcOffset';
import { namesTime } from './namesTime';

/**
 * Gives each item that was typed as one, and names a time, the `utcOffset` of the place where the user is now. Call it
 * when they leave the note. 'Call Jo at 8' then stays in the evening when they fly to where it was written at night.
 */
export function withUtcOffsets(block: Block, now: Millis): Block {
  const segments = mapChanged(block.segments, (segment) => {
    if (!isListSegment(segment)) return segment;
    const items = mapChanged(segment.items, (item) => {
      const needsNone = item.utcOffset !== undefined || timeOfId(item.id) === undefined;
      return needsNone || !namesTime(item) ? item : { ...item, utcOffset: utcOffsetAt(now) };
    });
    return items === segment.items ? segment : { ...segment, items };
  });
  return segments === block.segments ? block : { ...block, segments };
}
