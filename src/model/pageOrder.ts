import { compareNames, compareTexts } from './compareText';
import { compareDayKeys } from './dayKey';
import { coversDay } from './pageDate';
import { pageEditedAt } from './pageFigures';
import { perRecord } from './perRecord';
import type { DayKey, Millis, NoteData, Page } from './records';
import type { PagesSort } from './settings';

const pinnedFirst = (a: Page, b: Page) => Number(b.pinned ?? false) - Number(a.pinned ?? false);

/** By name, pages without one last. */
function compareTitles(a: Page, b: Page): number {
  const [nameA, nameB] = [a.title.trim(), b.title.trim()];
  return Number(nameA === '') - Number(nameB === '') || compareNames(nameA, nameB);
}

/** All pages, pinned ones first, then the latest edited. */
export const sortedPages = perRecord((data: NoteData): readonly Page[] =>
  sortPagesBy(Object.values(data.pages), 'edited', (page) => pageEditedAt(data, page.id)),
);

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

/** The pages Today may show, in its order. Writing in a note leaves the pages as they are. */
const pagesForToday = perRecord((pages: NoteData['pages']) =>
  Object.values(pages)
    .filter((page) => page.date?.showOnToday)
    .sort(
      (a, b) =>
        compareTexts(a.date?.from ?? '99', b.date?.from ?? '99') || compareTexts(a.title, b.title),
    ),
);

/** The pages listed on the day, the earliest first. */
export const pagesOnDay = (data: NoteData, dayKey: DayKey): Page[] =>
  pagesForToday(data.pages).filter((page) => page.date && coversDay(page.date, dayKey));

export type PageDateGroups = {
  readonly today: readonly Page[];
  readonly upcoming: readonly Page[];
  readonly none: readonly Page[];
  readonly past: readonly Page[];
};

/** What comes next stands first in `upcoming`, what is just over in `past`. */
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
