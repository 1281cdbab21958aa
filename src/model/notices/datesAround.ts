import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, ListItem, ListSegment } from '@/model/records';
import { findList } from '@/model/rows/findList';
import { visibleText } from '@/model/text/inlineMarks';
import { perLocale } from '@/model/text/phoneLocale';
import { addDays } from '@/model/time/dayKey';
import { readWhen } from '@/model/time/readWhen';

type Dates = { readonly before: DayKey; readonly after: DayKey };

/** The week named above a list, as the dates around its weekdays. */
export const datesOfWeek = (first: DayKey | null): Dates | undefined =>
  first ? { before: first, after: addDays(first, 6) } : undefined;

// The phone decides what "5/4" means.
const knownDates = perLocale(() =>
  perRecord((_: ListSegment) => new Map<DayKey, ReadonlyMap<string, Dates>>()),
);

/**
 * The dates in the nearest items above and below, if they are at most a week apart. A weekday between them is one of
 * these days: 'Ferry Sunday 10:00' between 'Collect the car Sat 20 March' and 'Cave tour Tue 23 March'.
 */
export function datesAround(
  block: Block,
  segId: string,
  itemId: string,
  written: DayKey,
): Dates | undefined {
  const list = findList(block, segId);
  if (!list) return undefined;
  const cache = knownDates()(list);
  const dates = cache.get(written) ?? findDates(list, written);
  cache.set(written, dates);
  return dates.get(itemId);
}

function findDates({ items }: ListSegment, written: DayKey): ReadonlyMap<string, Dates> {
  const found = new Map<string, Dates>();
  let before: DayKey | undefined;
  let between: string[] = [];
  for (const item of items) {
    const after = dateIn(item, written);
    if (!after) {
      between.push(item.id);
      continue;
    }
    if (before && after > before && after <= addDays(before, 7)) {
      for (const id of between) found.set(id, { before, after });
    }
    before = after;
    between = [];
  }
  return found;
}

/** The day that an item names by more than its weekday. */
function dateIn({ text, writtenOn = '' }: ListItem, written: DayKey): DayKey | null {
  const { day, days, isOver } = readWhen(visibleText(text), writtenOn || written);
  return isOver || days.every(({ isWeekday }) => isWeekday) ? null : day;
}
