import { isListSegment } from '@/model/kinds';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, ListItem, ListSegment } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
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

/** `isOnlyDay` is the same on each. */
const ANY_DAY: DayKey = '2026-01-01';
const PART_OF_DAY_RE = /\b(?:morning|afternoon|evening|night)\b/i;
/** Longer than 'Wednesday evening, 23 September' */
const LONGEST_DAY = 40;

/** 'Saturday', 'Sat 13 June:', 'Friday evening' */
const namesOnlyDay = perRecord(
  ({ text }: ListItem): boolean =>
    text.length <= LONGEST_DAY &&
    readHeading(visibleText(text).replace(PART_OF_DAY_RE, ''), ANY_DAY).isOnlyDay,
);

/** The nearest item above that only names a day, by the id of each item that has one. */
const dayRowsAbove = perRecord(({ items }: ListSegment): ReadonlyMap<string, ListItem> => {
  const found = new Map<string, ListItem>();
  let heading: ListItem | undefined;
  for (const item of items) {
    if (namesOnlyDay(item)) heading = item;
    else if (heading) found.set(item.id, heading);
  }
  return found;
});

/** The nearest item above another one that only names a day: in 'Saturday', 'Football 10am', the first is a heading. */
export function dayRowAbove(
  { segments }: Block,
  segmentId: string,
  itemId: string,
): ListItem | undefined {
  const list = segments.find(({ id }) => id === segmentId);
  return list && isListSegment(list) ? dayRowsAbove(list).get(itemId) : undefined;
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
  const heading = itemId && dayRowAbove(block, segmentId, itemId);
  if (heading) {
    const writtenOn = heading.writtenOn ?? written;
    // The item 'Friday' in a list below 'Next week'
    const { week } = headingAbove(block, segmentId, writtenOn);
    return [{ line: visibleText(heading.text), writtenOn: week ?? writtenOn }];
  }
  const above = segments[segments.findIndex(({ id }) => id === segmentId) - 1];
  if (above && above.type !== 'text') return [];
  const writtenOn = above?.writtenOn ?? written;
  return visibleText(above ? above.text : title)
    .split('\n')
    .reverse()
    .map((line) => ({ line, writtenOn }));
}
