import { attributeOf, piecesAt, tagsIn } from './markup';

/** No useful table has more columns or rows in one cell than this, but some pages declare a thousand. */
const FURTHEST = 20;

/**
 * The rows of a table that aren't empty. Each cell is in the column where browsers show it, also after cells that
 * span several rows or columns.
 */
export function tableRows(table: string, cellText: (cell: string) => string): string[][] {
  const rows: string[][] = [];
  /** For each column, how many of the next rows a cell above already fills. */
  const taken: number[] = [];
  for (const row of piecesAt(table, ['tr'])) {
    const cells: string[] = [];
    const takeRest = () => {
      for (let rest = taken[cells.length]; rest; rest = taken[cells.length]) {
        taken[cells.length] = rest - 1;
        cells.push('');
      }
    };
    let width = 0;
    for (const cell of piecesAt(row, ['td', 'th'])) {
      takeRest();
      const below = spanOf(cell, 'rowspan') - 1;
      const text = cellText(cell);
      const columns = spanOf(cell, 'colspan');
      width = cells.length + 1;
      for (let column = 0; column < columns; column++) {
        taken[cells.length] = below;
        cells.push(column === 0 ? text : '');
      }
    }
    takeRest();
    if (cells.some((cell) => cell !== '')) rows.push(cells.slice(0, width));
  }
  return rows;
}

function spanOf(cell: string, name: 'colspan' | 'rowspan'): number {
  const tag = tagsIn(cell).next().value;
  const span = tag ? Number.parseInt(attributeOf(tag, name), 10) : 1;
  return Math.min(Math.max(span || 1, 1), FURTHEST);
}
