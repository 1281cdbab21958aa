import { isSame } from '@/model/isSame';
import { mapChanged } from '@/model/mapChanged';
import { updateSegments } from '@/model/notes/noteOperations';
import type { DayKey, Millis, NoteData, PageDate, Segment, TimelineRow } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { addDays } from '@/model/time/dayKey';
import { coversDay, formatShortDay, MAX_PAGE_DAYS, pageDays } from './pageDate';
import { pageBlocks } from './pages';

// The rows of a timeline that are named after the days of its page: 'Mon 2', 'Tue 3'.

type Rows = readonly TimelineRow[];

/**
 * Renames timeline rows when the page moves to another date: a row named after a day gets the name of the same day in
 * the new date, so 'Fri 5' becomes 'Mon 8'. Names that the user chose stay.
 */
export function followDate(
  data: NoteData,
  pageId: string,
  from: PageDate,
  to: PageDate,
  updatedAt: Millis,
): NoteData {
  const follow = (segment: Segment) =>
    segment.type === 'timeline' ? withRows(segment, renameDays(segment.items, from, to)) : segment;
  return pageBlocks(data, pageId).reduce(
    (changed, { id }) =>
      updateSegments(changed, id, (segments) => mapChanged(segments, follow), updatedAt),
    data,
  );
}

function renameDays(rows: Rows, from: PageDate, to: PageDate): Rows {
  // A trip that only got longer or shorter hasn't moved: the ferry on Friday still leaves on Friday.
  if (isPlanned(rows) && (coversAll(from, to) || coversAll(to, from))) return rows;
  const names = pageDays(from).map((day) => formatShortDay(day));
  // February and March can have the same names: the later row means the later day.
  let next = 0;
  return mapChanged(rows, (row) => {
    const later = names.indexOf(row.label, next);
    const place = later < 0 ? names.indexOf(row.label) : later;
    if (place < 0) return row;
    next = place + 1;
    const label = formatShortDay(addDays(to.start, place));
    return label === row.label ? row : { ...row, label };
  });
}

const isPlanned = (rows: Rows) => rows.some(({ text }) => text.trim() !== '');

const coversAll = (date: PageDate, { start, end = start }: PageDate) =>
  coversDay(date, start) && coversDay(date, end);

const WEEKDAY_LABEL_RE = /^[A-Z][a-z]{2}$/;

/** Adds a row for each day of the date to a timeline without any plans. Returns any other timeline unchanged. */
export function relabelDays(rows: Rows, date: PageDate, locale?: string): Rows {
  const names = daysFrom(date.start).map((day) => formatShortDay(day, locale));
  const hasOwnName = ({ label }: TimelineRow) =>
    label !== '' && !WEEKDAY_LABEL_RE.test(label) && !names.includes(label);
  if (isPlanned(rows) || rows.some(hasOwnName)) return rows;
  const taken = new Set(rows.map(({ id }) => id));
  const relabelled = pageDays(date).map(
    (dayKey, index): TimelineRow => ({
      id: rows[index]?.id ?? freeId(`day-${dayKey}`, taken),
      label: names[index] ?? '',
      text: rows[index]?.text ?? '',
    }),
  );
  return isSame(relabelled, rows) ? rows : relabelled;
}

/** Rows keep their ids when the date moves. So an earlier row may already have the id of a day that is now added. */
const freeId = (id: string, taken: ReadonlySet<string>): string =>
  taken.has(id) ? freeId(`${id}-`, taken) : id;

/** Also days after the end of the date: if it became shorter, there are still rows named after them. */
const daysFrom = (start: DayKey): DayKey[] =>
  Array.from({ length: MAX_PAGE_DAYS }, (_, index) => addDays(start, index));
