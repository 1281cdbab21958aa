import { newId } from '@/model/newId';
import type { Block, ListItem, Millis } from '@/model/records';
import { changeItems } from '@/model/rows/changeItems';
import { visibleText, visibleToRaw } from '@/model/text/inlineMarks';
import { findTimes } from '@/model/time/foundTimes';
import { readWhen } from '@/model/time/readWhen';
import { utcOffsetAt } from '@/model/time/utcOffset';
import { readItemTime } from './readItemTime';

/**
 * Adds "am" or "pm" to each time that is only clear from when it was written: 'Medicine at 8', written at seven in the
 * evening, becomes 'Medicine at 8pm'. Otherwise it would remind in the morning on another day.
 */
export const withHalfDays = (block: Block): Block =>
  changeItems(block, (item, segId) => withHalfDay(block, segId, item));

/**
 * Like `withHalfDays`, but only for the items in `writtenAt`. By item id, it has the moment at which the user typed the
 * time: the id itself only tells when the item was added, which was long before. In the evening, 'Alarm 5:45' becomes
 * 'Alarm 5:45 tomorrow'.
 */
export const withHalfDaysAt = (block: Block, writtenAt: ReadonlyMap<string, Millis>): Block =>
  changeItems(block, (item, segId) => {
    const at = writtenAt.get(item.id);
    if (at === undefined) return item;
    const written = { ...item, id: newId(at), utcOffset: utcOffsetAt(at) };
    const { text } = withHalfDay(block, segId, written);
    const dayOf = (read: ListItem) => readItemTime(block, segId, read)?.day;
    const isSameDay = dayOf(written) === dayOf({ ...item, text });
    const clear = isSameDay ? text : withTomorrow(text);
    return clear === item.text ? item : { ...item, text: clear };
  });

function withTomorrow(text: string): string {
  const [first] = findTimes(visibleText(text), true);
  const end = visibleToRaw(text, first?.end ?? 0);
  return `${text.slice(0, end)} tomorrow${text.slice(end)}`;
}

/** `withHalfDays` for one item. */
function withHalfDay(block: Block, segId: string, item: ListItem): ListItem {
  const { text } = item;
  const meant = readItemTime(block, segId, item)?.when.time;
  const read = (raw: string) => readWhen(visibleText(raw), block.dayKey);
  const { time, times } = read(text);
  const [first] = times;
  if (!meant || !first || time?.hours === meant.hours) return item;

  const start = visibleToRaw(text, first.start);
  const end = visibleToRaw(text, first.end);
  // 'half past eight' can only be written in digits.
  const half = meant.hours < 12 ? 'am' : 'pm';
  const clear = [text.slice(start, end), first.figures ?? '']
    .map((label) => `${text.slice(0, start)}${label}${half}${text.slice(end)}`)
    .find((changed) => read(changed).time?.hours === meant.hours);
  return clear === undefined ? item : { ...item, text: clear };
}
