import { perRecord } from '@/model/perRecord';
import type { ListItem } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { findTimes, mayHoldTime } from '@/model/time/foundTimes';

/** Whether an item's text holds a time of day. */
export const namesTime = perRecord(
  ({ text }: ListItem) => mayHoldTime(text) && findTimes(visibleText(text)).length > 0,
);
