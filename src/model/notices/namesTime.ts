import { perRecord } from '@/model/perRecord';
import type { ListItem } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { findTimes } from '@/model/time/foundTimes';

/** Most texts have none of these, which is soon seen. */
const MAYBE_RE = /\d|noon|midday|midnight/i;

/** Whether an item's text holds a time of day. */
export const namesTime = perRecord(
  ({ text }: ListItem) => MAYBE_RE.test(text) && findTimes(visibleText(text)).length > 0,
);
