import { blockIsEmpty } from '@/model/notes/emptiness';
import { blocksForDay } from '@/model/notes/noteOperations';
import type { OpenNotes } from '@/model/pages/openNotes';
import { pageEditedAt } from '@/model/pages/pageFigures';
import { sortedPages } from '@/model/pages/pageOrder';
import type { Block, DayKey, NoteData, Page } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { addDays, dayKeyFor, daysBetween, parseDayKey } from '@/model/time/dayKey';
import { BOOK_CSS, CSS } from './css';
import { escapeHtml } from './html';
import { blockHtml, documentHtml, type PrintOptions, pageBody } from './pageHtml';

/** The days of a book, its first and its last included. */
export type DayRange = { readonly from: DayKey; readonly to: DayKey; readonly label: string };

const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
];
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** Months count from 0: `monthRange(2024, 1)` is February 2024, with its 29 days. */
export function monthRange(year: number, month: number): DayRange {
  return {
    from: dayKeyFor(new Date(year, month, 1, 12)),
    to: dayKeyFor(new Date(year, month + 1, 0, 12)),
    label: `${MONTHS[month]} ${year}`,
  };
}

export const yearRange = (year: number): DayRange => ({
  from: `${year}-01-01`,
  to: `${year}-12-31`,
  label: String(year),
});

/** The books that people make: of what is just over, and of what is going on. */
export function bookRanges(today: Date): readonly DayRange[] {
  const year = today.getFullYear();
  const month = today.getMonth();
  const monthBefore = month === 0 ? monthRange(year - 1, 11) : monthRange(year, month - 1);
  return [monthRange(year, month), monthBefore, yearRange(year), yearRange(year - 1)];
}

/** dayHeading('2026-03-02') // 'Monday 2 March 2026', in the language of the book's other words */
export function dayHeading(dayKey: DayKey): string {
  const day = parseDayKey(dayKey);
  return `${WEEKDAYS[day.getDay()]} ${day.getDate()} ${MONTHS[day.getMonth()]} ${day.getFullYear()}`;
}

type BookDay = { readonly dayKey: DayKey; readonly notes: readonly Block[] };

/** The days on which something was written and is still there. */
function bookDays(data: NoteData, { from, to }: DayRange): readonly BookDay[] {
  return Array.from({ length: daysBetween(from, to) + 1 }, (_, index) => {
    const dayKey = addDays(from, index);
    const notes = blocksForDay(data, dayKey).filter(
      (block) => !block.pageId && !block.movedTo && !blockIsEmpty(block),
    );
    return { dayKey, notes };
  }).filter(({ notes }) => notes.length > 0);
}

/** The pages of those days, or last edited in them. A locked page is in no book, open or not. */
export function bookPages(data: NoteData, { from, to }: DayRange): readonly Page[] {
  return sortedPages(data).filter((page) => {
    if (page.locked) return false;
    const { start, end = start } = page.date ?? { start: dayKeyFor(pageEditedAt(data, page.id)) };
    return start <= to && end >= from;
  });
}

/**
 * A book as pieces that follow each other: its cover, its days, its pages. Each is made when it is asked
 * for, since a year of them takes a while.
 */
export function* bookPieces(
  data: OpenNotes,
  range: DayRange,
  withPages: boolean,
): Generator<string, void> {
  const days = bookDays(data, range);
  const pages = withPages ? bookPages(data, range) : [];
  const notes = days.reduce((sum, day) => sum + day.notes.length, 0);
  const counts = [howMany(notes, 'note'), howMany(days.length, 'day')];
  if (pages.length > 0) counts.push(howMany(pages.length, 'page'));
  yield `<div class="cover"><h1>${escapeHtml(range.label)}</h1><p class="sub">${counts.join(' · ')}</p><p class="mark">Vellumary</p></div>`;
  if (days.length === 0) yield '<p class="meta">No notes in these days.</p>';
  for (const day of days) yield dayHtml(day);
  for (const [index, page] of pages.entries()) {
    const title = index === 0 ? '<h1 class="part-title">Pages</h1>' : '';
    yield `${title}<div class="page">${pageBody(data, page)}</div>`;
  }
}

const dayHtml = ({ dayKey, notes }: BookDay) =>
  `<h2 class="day">${dayHeading(dayKey)}</h2>${notes.map(blockHtml).join('')}`;

/** Pieces of a book as a document. Its sheets are counted on from those before it, and the cover has no number. */
export function bookHtml(
  { label }: DayRange,
  pieces: readonly string[],
  options: PrintOptions,
  sheetsBefore = 0,
): string {
  const numbers =
    sheetsBefore > 0
      ? `html { counter-reset: page ${sheetsBefore}; }`
      : '@page :first { @bottom-center { content: none; } }';
  return documentHtml(`Vellumary · ${label}`, CSS + BOOK_CSS + numbers, pieces.join('\n'), options);
}
