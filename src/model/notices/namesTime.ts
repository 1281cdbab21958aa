import { perRecord } from '@/model/perRecord';
import type { ListItem } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { findTimes, mayHoldTime } from '@/model/time/foundTimes';

/** Whether an item's text holds a time of day, or would below a line such as 'Sat': 'Swimming 9.30'. */
export const namesTime = perRecord(
  ({ text }: ListItem) => mayHoldTime(text) && findTimes(visibleText(text), true).length > 0,
);
