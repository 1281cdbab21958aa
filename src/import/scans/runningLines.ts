import { groupBy } from '@/model/lists';
import type { TextFragment } from '@/platform/reader/types';
import { groupCells, groupPages, groupRows, type Row } from './rows';

/**
 * A header or footer is on at least this many pages, and on at least this part of all pages. That is less than half,
 * because left and right pages may have different ones.
 */
const FEWEST_PAGES = 3;
const SHARE = 0.4;
/** The least space between a header or footer and the text, in row heights. */
const GAP = 1.2;
/** '12', '- 12 -' */
const PAGE_NUMBER_RE = /^\W*(\d{1,4})\W*$/;

type Cleared = {
  readonly text: readonly TextFragment[];
  /** Each header and footer once, without bare page numbers. */
  readonly margins: readonly string[];
};

type Outer = { readonly row: Row; readonly isApart: boolean };

/** Separates the headers, footers and page numbers, which repeat on most pages, from the text. */
export function takeRunningLines(fragments: readonly TextFragment[]): Cleared {
  const pages = groupPages(fragments);
  const outer = [...pages].flatMap(([page, onPage]) =>
    outerRows(groupRows(onPage)).map((each) => ({ ...each, words: wordsOf(each.row, page) })),
  );
  const lines = groupBy(outer, ({ words }) => words);
  const fewest = Math.max(FEWEST_PAGES, SHARE * pages.size);
  // A header needn't be apart from the text on every page: the first one may have a large title right below it.
  const running = [...lines.values()].filter(
    (line) => line.filter(({ isApart }) => isApart).length >= fewest,
  );
  const taken = new Set(running.flat().flatMap(({ row }) => row.fragments));
  return {
    text: fragments.filter((fragment) => !taken.has(fragment)),
    margins: running
      .flatMap(([first]) => (first ? marginText(first.row) : []))
      .filter((text) => text !== ''),
  };
}

/** The first and the last row of a page. */
function outerRows(rows: readonly Row[]): readonly Outer[] {
  const [first, second] = rows;
  const [above, last] = rows.slice(-2);
  return [
    ...(first && second ? [{ row: first, isApart: isApart(first, second) }] : []),
    ...(above && last && last !== second ? [{ row: last, isApart: isApart(above, last) }] : []),
  ];
}

const isApart = (above: Row, below: Row) =>
  below.y - (above.y + above.h) > GAP * Math.max(above.h, below.h);

const marginText = (row: Row): string =>
  groupCells(row)
    .map(({ text }) => text)
    .filter((text) => !PAGE_NUMBER_RE.test(text))
    .join('  ');

/** The words of a row, the same on all pages: a page number becomes its distance from the page's own. */
const wordsOf = (row: Row, page: number): string =>
  groupCells(row)
    .map(({ text }) => {
      const number = PAGE_NUMBER_RE.exec(text)?.[1];
      return number ? `(${Number(number) - page})` : text;
    })
    .join('  ');
