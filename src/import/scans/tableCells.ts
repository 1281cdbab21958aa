import type { TextFragment } from '@/platform/reader/types';
import type { Cell, Row } from './rows';

/** A column, from the left end of its cells to the right. */
type Column = { readonly from: number; readonly to: number };
type TableRow = {
  readonly texts: string[];
  /** The index of the row. */
  readonly at: number;
};

/** How far the text of a cell may be from the start of its column, in page widths. */
const ALIGNED = 0.004;
/** The greatest gap between words of one cell, in letters. */
const SAME_WORDS_LETTERS = 1.5;
const MOST_COLUMNS = 30;

/** The index after the last row of the table that begins at `start`. Returns `start` if there is no table. */
export function tableEnd(rows: readonly (readonly Cell[])[], start: number): number {
  const second = rows[start]?.[1];
  if (!second) return start;
  let besides = 1;
  let end = start + 1;
  for (; end < rows.length; end++) {
    const [first, ...others] = rows[end] ?? [];
    if (others.length > 0) besides += 1;
    // A line that is alone and below the first column ends the table. Below another column it continues a cell.
    else if (!first || first.from < second.from - ALIGNED) break;
  }
  return besides > 1 ? end : start;
}

/** The rows of a table, with each text in its column. Missing cells become empty ones, and a wrapped text is joined. */
export function tableCells(
  rows: readonly Row[],
  cells: readonly (readonly Cell[])[],
): readonly TableRow[] {
  const columns = columnsOf(cells);
  if (!columns) return cells.map((row, at) => ({ at, texts: row.map(({ text }) => text) }));
  const table: TableRow[] = [];
  for (const [at, row] of rows.entries()) {
    const texts = columns.map(() => '');
    for (const piece of piecesIn(row, columns)) {
      const column = columnAt(piece, columns);
      texts[column] = `${texts[column]} ${piece.text}`.trim();
    }
    const above = table.at(-1)?.texts;
    const only = texts.findIndex((text) => text !== '');
    const isAlone = only > 0 && texts.findLastIndex((text) => text !== '') === only;
    if (isAlone && above?.[only]) above[only] += ` ${texts[only]}`;
    else table.push({ at, texts });
  }
  return table;
}

/** The columns, from the rows with most cells. Undefined if these rows don't match each other. */
function columnsOf(rows: readonly (readonly Cell[])[]): readonly Column[] | undefined {
  const count = rows.reduce((most, cells) => Math.max(most, cells.length), 0);
  if (count > MOST_COLUMNS) return undefined;
  const columns = Array.from({ length: count }, () => ({ from: 1, to: 0 }));
  for (const cells of rows) {
    if (cells.length !== count) continue;
    for (const [index, column] of columns.entries()) {
      column.from = Math.min(column.from, cells[index]?.from ?? 1);
      column.to = Math.max(column.to, cells[index]?.to ?? 0);
    }
  }
  const areApart = columns.every(({ from }, index) => from >= (columns[index - 1]?.to ?? 0));
  return areApart ? columns : undefined;
}

type Piece = Column & { readonly text: string };

/** Joins adjacent words, unless a column begins between them. */
function piecesIn({ fragments }: Row, columns: readonly Column[]): readonly Piece[] {
  const pieces: Piece[] = [];
  let last: TextFragment | undefined;
  for (const fragment of fragments) {
    const { x, w } = fragment;
    const text = fragment.text.trim();
    const piece = pieces.at(-1);
    const letter = last ? last.w / Math.max(1, last.text.length) : 0;
    const isNear = last && x - (last.x + last.w) < SAME_WORDS_LETTERS * letter;
    const begins = columns.some(
      (column) =>
        Math.abs(column.from - x) < ALIGNED ||
        // A number is aligned right in its column, and may almost touch the text before it.
        (piece && piece.to <= column.from + ALIGNED && isWithin({ from: x, to: x + w }, column)),
    );
    if (piece && isNear && !begins) {
      pieces[pieces.length - 1] = { ...piece, text: `${piece.text} ${text}`, to: x + w };
    } else {
      pieces.push({ text, from: x, to: x + w });
    }
    last = fragment;
  }
  return pieces;
}

const isWithin = ({ from, to }: Column, column: Column) =>
  from >= column.from - ALIGNED && to <= column.to + ALIGNED;

/** The first column that a piece overlaps, or else the nearest. */
function columnAt({ from, to }: Column, columns: readonly Column[]): number {
  const shared = columns.map((column) => Math.min(column.to, to) - Math.max(column.from, from));
  const first = shared.findIndex((width) => width > 0);
  return first === -1 ? shared.indexOf(Math.max(...shared)) : first;
}
