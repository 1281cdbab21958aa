import type { TextFragment } from '@/platform/reader/types';

/** Text side by side; as high as the piece that it began with. */
type Row = { readonly y: number; readonly h: number; readonly fragments: TextFragment[] };

/** Rows that overlap by more than this part of the lower one are one row. */
const SAME_ROW = 0.6;
/** Words less than this part of the page's width apart stand in one cell, */
const SAME_CELL = 0.02;
/** and so do those less than so many letters apart. */
const SAME_CELL_LETTERS = 2.5;
/** More than so many rows' height between two rows is a gap. */
const GAP = 1.2;

/** The lines of all pages, with table lines where cells stand side by side in several rows. */
export function fragmentsToText(fragments: readonly TextFragment[]): string {
  const pages = new Map<number, TextFragment[]>();
  for (const fragment of fragments) {
    const page = pages.get(fragment.page);
    if (page) page.push(fragment);
    else pages.set(fragment.page, [fragment]);
  }
  const inOrder = [...pages].sort(([a], [b]) => a - b);
  return inOrder.flatMap(([, page]) => [...linesOf(rowsOf(page)), '']).join('\n');
}

function rowsOf(page: readonly TextFragment[]): Row[] {
  const filled = page.filter(({ text }) => text.trim() !== '');
  filled.sort((a, b) => a.y - b.y || a.x - b.x);
  const rows: Row[] = [];
  let near: Row[] = [];
  for (const fragment of filled) {
    near = near.filter(({ y, h }) => y + h > fragment.y); // What comes later stands lower still.
    const row = near.find((candidate) => {
      const bottom = Math.min(candidate.y + candidate.h, fragment.y + fragment.h);
      const overlap = bottom - Math.max(candidate.y, fragment.y);
      return overlap > SAME_ROW * Math.min(candidate.h, fragment.h);
    });
    if (row) {
      row.fragments.push(fragment);
    } else {
      const begun = { y: fragment.y, h: fragment.h, fragments: [fragment] };
      rows.push(begun);
      near.push(begun);
    }
  }
  return rows; // Sorted by y, as the fragments were that began them.
}

function linesOf(rows: readonly Row[]): string[] {
  const cells = rows.map(cellsOf);
  const isBeside = (at: number) => (cells[at]?.length ?? 0) > 1;
  return rows.flatMap((row, at) => {
    const texts = cells[at] ?? [];
    const inTable = isBeside(at) && (isBeside(at - 1) || isBeside(at + 1));
    const line = inTable
      ? `| ${texts.map((text) => text.replaceAll('|', '/')).join(' | ')} |`
      : texts.join('  ');
    const above = rows[at - 1];
    const hasGap = above && row.y - (above.y + above.h) > GAP * Math.max(row.h, above.h);
    return hasGap ? ['', line] : [line];
  });
}

function cellsOf({ fragments }: Row): string[] {
  const cells: string[] = [];
  let last: TextFragment | undefined;
  for (const fragment of fragments.sort((a, b) => a.x - b.x)) {
    const text = fragment.text.trim();
    if (last && fragment.x - (last.x + last.w) < reachOf(last))
      cells.push(`${cells.pop()} ${text}`);
    else cells.push(text);
    last = fragment;
  }
  return cells;
}

const reachOf = ({ w, text }: TextFragment) =>
  Math.max(SAME_CELL, (SAME_CELL_LETTERS * w) / Math.max(1, text.length));
