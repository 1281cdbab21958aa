import { perRecord } from '@/model/perRecord';
import type { TableRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

/** The widest letter of a cell, and what a cell has beside its text. */
const LETTER = 9.2;
const SIDES = 18;
/** Longer words, such as addresses, may break. */
const MOST_LETTERS = 13;
const FEWEST_LETTERS = 6;

/** The letters of a row's longest word. */
const longestWord = perRecord(({ cells }: TableRow) =>
  Math.max(
    0,
    ...cells.flatMap((cell) => visibleText(cell).split(/\s/)).map(({ length }) => length),
  ),
);

/** How wide a column must be for the words in it to stay whole. */
export function leastWidth(rows: readonly TableRow[], fontScale: number): number {
  const longest = Math.max(FEWEST_LETTERS, ...rows.map(longestWord));
  return Math.min(longest, MOST_LETTERS) * LETTER * fontScale + SIDES;
}

/** This much of the next column shows that a table goes on. */
const PEEK = 0.35;

/**
 * The width of each column: an equal share where that is enough. A table that must scroll has its edge
 * in the middle of a column, never between two.
 *
 *     columnWidth(376, 4, 90) // 94
 *     columnWidth(376, 4, 110) // 112, so that three and a third can be seen
 */
export function columnWidth(room: number, columns: number, least: number): number {
  if (columns * least <= room) return room / columns;
  const whole = Math.max(1, Math.floor(room / least - PEEK));
  return room / (whole + PEEK);
}
