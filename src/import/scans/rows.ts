import { groupBy } from '@/model/lists';
import type { TextFragment } from '@/platform/reader/types';

/** Fragments beside each other. The row has the height of the first one. */
export type Row = { readonly y: number; readonly h: number; readonly fragments: TextFragment[] };

/** Text of a row without large gaps, from its left to its right end. */
export type Cell = {
  text: string;
  readonly from: number;
  to: number;
  readonly y: number;
  readonly h: number;
  readonly fragments: TextFragment[];
};

/** Two fragments are in one row if they overlap by more than this part of the smaller one. */
const SAME_ROW = 0.6;
/** The greatest gap between words of one cell, in page widths, or in letters if that is more. */
const SAME_CELL = 0.02;
const SAME_CELL_LETTERS = 2.5;

export const groupPages = (fragments: readonly TextFragment[]) =>
  groupBy(fragments, ({ page }) => page);

export function groupRows(page: readonly TextFragment[]): Row[] {
  const filled = page.filter(({ text }) => text.trim() !== '');
  filled.sort((a, b) => a.y - b.y || a.x - b.x);
  const rows: Row[] = [];
  let near: Row[] = [];
  for (const fragment of filled) {
    near = near.filter(({ y, h }) => y + h > fragment.y); // All later fragments are even lower.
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
  return rows; // Sorted by `y`, because the fragments were.
}

export function groupCells({ fragments }: Row): Cell[] {
  const cells: Cell[] = [];
  let last: TextFragment | undefined;
  for (const fragment of fragments.sort((a, b) => a.x - b.x)) {
    const text = fragment.text.trim();
    const cell = cells.at(-1);
    const to = fragment.x + fragment.w;
    if (cell && last && fragment.x - (last.x + last.w) < reachOf(last)) {
      cell.text += ` ${text}`;
      cell.to = Math.max(cell.to, to);
      cell.fragments.push(fragment);
    } else {
      cells.push({
        text,
        from: fragment.x,
        to,
        y: fragment.y,
        h: fragment.h,
        fragments: [fragment],
      });
    }
    last = fragment;
  }
  return cells;
}

const reachOf = ({ w, text }: TextFragment) =>
  Math.max(SAME_CELL, (SAME_CELL_LETTERS * w) / Math.max(1, text.length));
