// What typing and the keys do in a table.

import { newId } from '@/model/newId';
import type { Segment, TableRow, TableSegment } from '@/model/records';
import { findChange } from '@/model/text/inlineEdits';
import { parseCsv } from '@/model/text/parseCsv';
import type { EditOutcome } from '../notes/editOutcome';
import { focusKeys } from '../notes/focusKeys';
import { writeBelow } from '../notes/writeBelow';
import { cellsOf, columnCount, MOST_COLUMNS } from './tableCells';

/** The header, and one row to write in. */
const FEWEST_ROWS = 2;
const FEWEST_COLUMNS = 2;

export type Cell = { readonly row: number; readonly column: number };

const makeRow = (columns: number): TableRow => ({ id: newId(), cells: Array(columns).fill('') });

const withCell = (row: TableRow, columns: number, column: number, text: string): TableRow => ({
  ...row,
  // Imported rows may have more cells than columns: keep them.
  cells: [...cellsOf(row, columns).with(column, text), ...row.cells.slice(columns)],
});

export function addColumn(table: TableSegment): TableSegment {
  const columns = columnCount(table);
  if (columns === MOST_COLUMNS) return table;
  const items = table.items.map((row) => ({ ...row, cells: [...cellsOf(row, columns), ''] }));
  return { ...table, items };
}

/** Removes the last column if it is empty. Returns the same table if it isn't, or if there would be too few columns. */
export function withoutLastColumn(table: TableSegment): TableSegment {
  const last = columnCount(table) - 1;
  const isFilled = table.items.some(({ cells }) => cells.slice(last).some((text) => text !== ''));
  if (last < FEWEST_COLUMNS || isFilled) return table;
  return {
    ...table,
    items: table.items.map((row) => ({ ...row, cells: row.cells.slice(0, last) })),
  };
}

/** Typing in a cell. Rows pasted from another table fill the cells to the right and below. */
export function changeCell(table: TableSegment, { row, column }: Cell, text: string): TableSegment {
  // Only what is new: cells of an imported document can contain tabs, too.
  const { typed } = findChange(table.items[row]?.cells[column] ?? '', text);
  const pasted = typed.includes('\t') ? parseCsv(text, '\t') : [[text]];
  const columns = Math.min(
    Math.max(columnCount(table), ...pasted.map((cells) => column + cells.length)),
    MOST_COLUMNS,
  );
  const items = [...table.items];
  pasted.forEach((texts, down) => {
    const room = columns - column;
    const fitting =
      texts.length > room ? [...texts.slice(0, room - 1), texts.slice(room - 1).join(' ')] : texts;
    items[row + down] = fitting.reduce(
      (filled, cell, right) => withCell(filled, columns, column + right, inOneLine(cell)),
      items[row + down] ?? makeRow(columns),
    );
  });
  return { ...table, items };
}

const inOneLine = (text: string) => text.replaceAll('\n', ' ');

type Place = { readonly at: number; readonly table: TableSegment; readonly columns: number };

function findTable(segments: readonly Segment[], segId: string): Place | null {
  const at = segments.findIndex(({ id }) => id === segId);
  const table = segments[at];
  return table?.type === 'table' ? { at, table, columns: columnCount(table) } : null;
}

export function addRow(segments: readonly Segment[], segId: string): EditOutcome | null {
  const place = findTable(segments, segId);
  if (!place) return null;
  const { at, table, columns } = place;
  const items = [...table.items, makeRow(columns)];
  return {
    segments: segments.with(at, { ...table, items }),
    focus: focusKeys.cell(segId, table.items.length, 0),
  };
}

/** Return goes on to the next cell, and at the end to a new row; an empty last row is left behind. */
export function returnInCell(
  segments: readonly Segment[],
  segId: string,
  { row, column }: Cell,
): EditOutcome | null {
  const place = findTable(segments, segId);
  if (!place) return null;
  const { at, table, columns } = place;
  const { length } = table.items;
  if (column + 1 < columns) return { segments, focus: focusKeys.cell(segId, row, column + 1) };
  if (row + 1 < length) return { segments, focus: focusKeys.cell(segId, row + 1, 0) };
  if (length === FEWEST_ROWS || !isEmpty(table.items[row])) return addRow(segments, segId);
  return writeBelow(segments.with(at, withoutRow(table, row)), segId);
}

/** Backspace in an empty cell goes back to the one before, and removes the empty row it leaves. */
export function backspaceEmptyCell(
  segments: readonly Segment[],
  segId: string,
  { row, column }: Cell,
): EditOutcome | null {
  const place = findTable(segments, segId);
  if (!place || (row === 0 && column === 0)) return null;
  const { at, table, columns } = place;
  const before = column > 0 ? { row, column: column - 1 } : { row: row - 1, column: columns - 1 };
  const leaves = column === 0 && table.items.length > FEWEST_ROWS && isEmpty(table.items[row]);
  return {
    segments: leaves ? segments.with(at, withoutRow(table, row)) : segments,
    ...endOfCell(table, before),
  };
}

const isEmpty = (row: TableRow | undefined) => row?.cells.every((text) => text === '') ?? true;

const withoutRow = (table: TableSegment, row: number): TableSegment => ({
  ...table,
  items: table.items.toSpliced(row, 1),
});

const endOfCell = ({ id, items }: TableSegment, { row, column }: Cell) => ({
  focus: focusKeys.cell(id, row, column),
  end: items[row]?.cells[column]?.length ?? 0,
});
