import { isListSegment } from '@/model/kinds';
import type { Block, ListItem } from '@/model/records';
import { visibleText, visibleToRaw } from '@/model/text/inlineMarks';
import { readWhen } from '@/model/time/readWhen';
import { readItemTime } from './itemTimes';

/**
 * The note with "pm" in the times that only its hour of writing tells: 'Medicine at 8', written at seven in the evening,
 * becomes 'Medicine at 8pm'. Otherwise its copies on other days would remind in the morning.
 */
export const withHalfDays = (block: Block): Block => ({
  ...block,
  segments: block.segments.map((segment) =>
    isListSegment(segment)
      ? { ...segment, items: segment.items.map((item) => withHalfDay(block, segment.id, item)) }
      : segment,
  ),
});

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
  const clear = [text.slice(start, end), first.figures ?? '']
    .map((label) => `${text.slice(0, start)}${label}pm${text.slice(end)}`)
    .find((changed) => read(changed).time?.hours === meant.hours);
  return clear === undefined ? item : { ...item, text: clear };
}
