import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, ListItem, ListSegment } from '@/model/records';
import { findList } from '@/model/rows/findList';
import { visibleText } from '@/model/text/inlineMarks';
import { ANY_DAY } from './dayKey';
import { DAY_NAME } from './dayWords';
import { type Heading, readHeading } from './readWhen';

/**
 * The day of a list, or of one of its items: the one named above it, or else the day on which it was `written`. It is
 * never before the day of its note: a list for "Monday" that was put off to Tuesday is for Tuesday.
 */
export function listDay(block: Block, segmentId: string, written: DayKey, itemId?: string): DayKey {
  const day = dayAbove(block, segmentId, written, itemId) ?? written;
  if (day < block.dayKey) return block.dayKey;
  return day;
}

/**
 * The day named in the line above a list, such as "Packing for Friday", or in the note's title if the list comes
 * first. Null if there is none, or one in the past.
 */
export function dayAbove(
  block: Block,
  segmentId: string,
  written: DayKey,
  itemId?: string,
): DayKey | null {
  for (const { line, writtenOn } of linesAbove(block, segmentId, written, itemId)) {
    const { day, isOver } = readHeading(line, writtenOn);
    if (day && !isOver) return day;
  }
  return null;
}

/** What the nearest line above a list or an item says about its day. It may say only "Next week", or "Yesterday". */
export function headingAbove(
  block: Block,
  segmentId: string,
  written: DayKey,
  itemId?: string,
): Heading {
  const nearest = lineAbove(block, segmentId, written, itemId);
  return readHeading(nearest?.line ?? '', nearest?.writtenOn ?? written);
}

const EVENING_RE = new RegExp(
  `\\b(?:tonight|(?:${DAY_NAME}|last|this)\\s(?:evening|night))\\b`,
  'i',
);

/** Whether a list is below 'Tonight' or 'Sat night', but not 'Quiz night': its helpers may come in the morning. */
export const isBelowEvening = (block: Block, segmentId: string, itemId?: string): boolean =>
  EVENING_RE.test(lineAbove(block, segmentId, block.dayKey, itemId)?.line ?? '');

const PART_OF_DAY_RE = /\b(?:morning|afternoon|evening|night)\b/i;
/** Longer than 'Wednesday evening, 23 September' */
const LONGEST_DAY = 40;

/** Reads an item that only names a day: 'Saturday', 'Sat 13 June:', 'Friday evening'. Null for any other. */
const headingOf = perRecord(({ text }: ListItem): Pick<Heading, 'isWeekday'> | null => {
  if (text.length > LONGEST_DAY) return null;
  const heading = readHeading(visibleText(text).replace(PART_OF_DAY_RE, ''), ANY_DAY);
  return heading.isOnlyDay ? heading : null;
});

/** An item that only names a day. `date` is the nearest one above it that isn't a mere weekday. */
type DayRow = { readonly item: ListItem; readonly date: ListItem | undefined };

/** Maps the id of each other item to the nearest day row above it. */
const dayRowsAbove = perRecord(({ items }: ListSegment): ReadonlyMap<string, DayRow> => {
  const found = new Map<string, DayRow>();
  let row: DayRow | undefined;
  let date: ListItem | undefined;
  for (const item of items) {
    const heading = headingOf(item);
    if (heading) {
      row = { item, date };
      if (!heading.isWeekday) date = item;
    } else if (row) found.set(item.id, row);
  }
  return found;
});

/** The nearest item above another one that only names a day: in 'Saturday', 'Football 10am', the first is a heading. */
export function dayRowAbove(block: Block, segmentId: string, itemId: string): DayRow | undefined {
  const list = findList(block, segmentId);
  return list && dayRowsAbove(list).get(itemId);
}

/** The day from which the item 'Sunday' counts: that of 'Sat 20 June' above it, or the week above its list. */
function countsFrom(
  block: Block,
  segmentId: string,
  { item, date }: DayRow,
  written: DayKey,
): DayKey {
  const writtenOn = item.writtenOn ?? written;
  if (!date) return headingAbove(block, segmentId, writtenOn).week ?? writtenOn;
  const { day, week, isOver } = readHeading(visibleText(date.text), date.writtenOn ?? written);
  return isOver ? writtenOn : (week ?? day ?? writtenOn);
}

/** `writtenOn` is the day from which its "Friday" counts. */
type Line = { readonly line: string; readonly writtenOn: DayKey };

/** The nearest line that isn't empty. */
const lineAbove = (
  block: Block,
  segmentId: string,
  written: DayKey,
  itemId?: string,
): Line | undefined =>
  linesAbove(block, segmentId, written, itemId).find(({ line }) => line.trim() !== '');

/** The nearest line comes first. */
function linesAbove(
  block: Block,
  segmentId: string,
  written: DayKey,
  itemId?: string,
): readonly Line[] {
  const { segments, title } = block;
  const row = itemId && dayRowAbove(block, segmentId, itemId);
  if (row) {
    const writtenOn = countsFrom(block, segmentId, row, written);
    return [{ line: visibleText(row.item.text), writtenOn }];
  }
  const above = segments[segments.findIndex(({ id }) => id === segmentId) - 1];
  if (above && above.type !== 'text') return [];
  const writtenOn = above?.writtenOn ?? written;
  return visibleText(above ? above.text : title)
    .split('\n')
    .reverse()
    .map((line) => ({ line, writtenOn }));
}
