import { recordsWhere } from '@/model/layeredMap';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import type { PagesSort } from '@/model/settings';
import { stableList } from '@/model/stableList';
import { compareNames, compareTexts } from '@/model/text/compareText';
import { type ClockTime, isLater } from '@/model/time/clockTime';
import { addDays, compareDayKeys } from '@/model/time/dayKey';
import { startOf } from '@/model/time/parseClockLabel';
import { coversDay, pageDays } from './pageDate';

const pinnedFirst = (a: Page, b: Page) => Number(b.pinned ?? false) - Number(a.pinned ?? false);

/** Sorts by name, with untitled pages last. */
function compareTitles(a: Page, b: Page): number {
  const nameA = a.title.trim();
  const nameB = b.title.trim();
  return Number(nameA === '') - Number(nameB === '') || compareNames(nameA, nameB);
}

const findOnPages = recordsWhere((block: Block) => block.pageId !== undefined);

/** Clocks that are right differ by minutes at most. */
const WRONG_MS: Millis = 24 * 60 * 60_000;

/**
 * The time of a change, or 0 if it is days in the future: some device's clock was wrong, and the page would stay at
 * the top until that day. The record keeps its time, since sync compares it.
 */
export const possibleTime = (time: Millis): Millis => (time > Date.now() + WRONG_MS ? 0 : time);

/** Compares two pages by their own latest change, without their notes. The latest comes first. */
export const latestFirst = (a: Page, b: Page): number =>
  possibleTime(b.updatedAt) - possibleTime(a.updatedAt);

/** The latest change to a note of each page. */
const latestEdits = perRecord((pageNotes: readonly Block[]) => {
  const latest = new Map<string, Millis>();
  for (const { pageId = '', updatedAt } of pageNotes) {
    latest.set(pageId, Math.max(possibleTime(updatedAt), latest.get(pageId) ?? 0));
  }
  return latest;
});

/** All pages, pinned ones first, then the latest edited. Writing in a day's note reorders nothing. */
export const sortedPages = stableList(({ blocks, pages }: NoteData) => {
  const latest = latestEdits(findOnPages(blocks));
  const editedAt = (page: Page) => Math.max(possibleTime(page.updatedAt), latest.get(page.id) ?? 0);
  return sortPagesBy(Object.values(pages), 'edited', editedAt);
});

/** The sort the user chose, else by date as soon as a page has one. */
export const effectiveSort = (chosen: PagesSort | null, pages: readonly Page[]): PagesSort =>
  chosen ?? (pages.some((page) => page.date) ? 'date' : 'edited');

/** Pinned pages come first in every order. A list by date is grouped with `groupPagesByDate`. */
export function sortPagesBy(
  pages: readonly Page[],
  sort: PagesSort,
  editedAt: (page: Page) => Millis,
): Page[] {
  if (sort === 'az') {
    return [...pages].sort((a, b) => pinnedFirst(a, b) || compareTitles(a, b));
  }
  const edited = new Map(pages.map((page) => [page, editedAt(page)]));
  const latest = (page: Page) => edited.get(page) ?? 0;
  return [...pages].sort((a, b) => pinnedFirst(a, b) || latest(b) - latest(a));
}

/** The pages Today may show, in its order. Cached by `pages`, which writing in a note doesn't change. */
const pagesForToday = perRecord((pages: NoteData['pages']) =>
  Object.values(pages)
    .filter((page) => page.date?.showOnToday)
    .sort(
      (a, b) =>
        compareTexts(a.date?.from ?? '99', b.date?.from ?? '99') || compareTexts(a.title, b.title),
    ),
);

/** A selector for each day. With a shared one, the days on a screen would replace each other's cached lists. */
const listsByDay = new Map<DayKey, (data: NoteData) => readonly Page[]>();

/** The pages listed on the day, the earliest first. */
export function pagesOnDay(data: NoteData, dayKey: DayKey): readonly Page[] {
  let list = listsByDay.get(dayKey);
  if (!list) {
    list = stableList(({ pages }) =>
      pagesForToday(pages).filter((page) => page.date && coversDay(page.date, dayKey)),
    );
    listsByDay.set(dayKey, list);
  }
  return list(data);
}

/** The pages of yesterday that go on after midnight and aren't over yet: a party from 20:00 to 03:00, at one o'clock. */
export const pagesStillOn = (data: NoteData, today: DayKey, time: ClockTime): readonly Page[] =>
  pagesOnDay(data, addDays(today, -1)).filter(({ date }) => {
    const from = date?.from && startOf(date.from);
    const to = date?.to && startOf(date.to);
    return from && to && isLater(from, to) && isLater(to, time) && !coversDay(date, today);
  });

/** The pages Today may show, by day. */
export const pagesByDay = perRecord((pages: NoteData['pages']) => {
  const days = new Map<DayKey, Page[]>();
  for (const page of pagesForToday(pages)) {
    for (const dayKey of page.date ? pageDays(page.date) : []) {
      const others = days.get(dayKey);
      if (others) others.push(page);
      else days.set(dayKey, [page]);
    }
  }
  return days as ReadonlyMap<DayKey, readonly Page[]>;
});

export type PageDateGroups = {
  readonly today: readonly Page[];
  readonly upcoming: readonly Page[];
  readonly none: readonly Page[];
  readonly past: readonly Page[];
};

/** The next page comes first in `upcoming`, the one that ended last in `past`. */
export function groupPagesByDate(pages: readonly Page[], today: DayKey): PageDateGroups {
  const groupOf = ({ date }: Page): keyof PageDateGroups => {
    if (!date) return 'none';
    if (coversDay(date, today)) return 'today';
    return date.start > today ? 'upcoming' : 'past';
  };
  const inGroup = (group: keyof PageDateGroups) => pages.filter((page) => groupOf(page) === group);
  const start = (page: Page) => page.date?.start ?? '';
  const end = (page: Page) => page.date?.end ?? start(page);
  return {
    today: inGroup('today'),
    upcoming: inGroup('upcoming').sort(
      (a, b) => pinnedFirst(a, b) || compareDayKeys(start(a), start(b)),
    ),
    none: inGroup('none'),
    past: inGroup('past').sort((a, b) => pinnedFirst(a, b) || compareDayKeys(end(b), end(a))),
  };
}
