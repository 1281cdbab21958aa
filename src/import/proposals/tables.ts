import { asOneLine } from '@/import/text/asOneLine';
import { newId } from '@/model/newId';
import { settleTimes } from '@/model/notes/settleTypedTimes';
import type { Segment, TableSegment, TimelineRow } from '@/model/records';
import { splitTimeLabel } from '@/model/time/timeLabels';
import { rowIds } from '@/smart/proposalSegments';
import { type PartTable, rowText } from './parts';

/** More columns don't fit on a phone. */
const MOST_COLUMNS = 4;

const mostCells = (rows: PartTable) => rows.reduce((most, row) => Math.max(most, row.length), 1);

/**
 * Joins cells into one text. If the columns have names, empty cells become dashes, so that a lesson on Friday doesn't
 * look like one on Tuesday.
 */
function joined(cells: readonly string[], names: readonly string[] = []): string {
  const last = cells.findLastIndex((cell) => cell.trim() !== '');
  const isGap = (index: number) => index < last && names[index]?.trim();
  return rowText(cells.map((cell, index) => (cell.trim() === '' && isGap(index) ? '–' : cell)));
}

/** Cells beyond the last column are joined into it. */
export function tableSegment(rows: PartTable): TableSegment {
  const longest = mostCells(rows);
  const width = Math.min(longest, MOST_COLUMNS);
  const items = rows.map((row) => {
    const own = Array.from({ length: width }, (_, column) => row[column] ?? '');
    const cells =
      row.length > width
        ? own.with(-1, joined(row.slice(width - 1), rows[0]?.slice(width - 1)))
        : own;
    return { id: newId(), cells };
  });
  return { id: newId(), type: 'table', items };
}

/** A row of a timeline, its time still as typed, and the line that it was made from. */
export type TimedLine = { readonly row: TimelineRow; readonly line: string };

const isTimed = ([first = '']: readonly string[]) =>
  first.trim() !== '' && splitTimeLabel(`${first} x`) !== null;

/** A timeline from imported rows, with their times in the format that notes store. */
export function timelineSegment(timed: readonly TimedLine[]): Segment {
  const items = timed.map(({ row }) => row);
  const segment: Segment = { id: newId(), type: 'timeline', items };
  return settleTimes(segment, rowIds([segment]), null);
}

/** The rows of a table that begin with times; null for any other table. */
export function timedRows(table: PartTable): readonly TimedLine[] | null {
  const rows = filledRows(table);
  const timed = rows.filter(isTimed).length;
  if (rows.length < 2 || timed < Math.max(2, Math.ceil((rows.length - 1) * 0.6))) return null;
  const [header = []] = rows;
  const names = mostCells(rows) > MOST_COLUMNS && !isTimed(header) ? header.slice(1) : [];
  return rows.map((cells, index) => {
    const line = rowText(cells);
    if (index === 0 && !isTimed(cells))
      return { row: { id: newId(), label: '', text: line }, line };
    const label = asOneLine(cells[0] ?? '');
    return { row: { id: newId(), label, text: joined(cells.slice(1), names) }, line };
  });
}

export const filledRows = (table: PartTable): PartTable =>
  table.filter((row) => rowText(row) !== '');

export const countTimes = (timed: readonly TimedLine[]): number =>
  timed.filter(({ row }) => row.label !== '').length;
