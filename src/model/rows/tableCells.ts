import type { TableRow, TableSegment } from '@/model/records';

// The rows of a table may be of different lengths, and are shown as if all were as long as the longest.

export const MOST_COLUMNS = 4;

export const columnCount = ({ items }: Pick<TableSegment, 'items'>) =>
  Math.min(Math.max(1, ...items.map(({ cells }) => cells.length)), MOST_COLUMNS);

/** The cells of a row, and empty ones for those that it lacks. */
export const cellsOf = ({ cells }: TableRow, columns: number): readonly string[] =>
  Array.from({ length: columns }, (_, column) => cells[column] ?? '');
