import { perRecord } from '@/model/perRecord';
import type { ListItem } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { findTimes } from '@/model/time/foundTimes';

/** Whether an item's text holds a time of day. */
export const namesTime = perRecord(({ text }: ListItem) => findTimes(visibleText(text)).length > 0);
