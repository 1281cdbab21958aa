import type { TableSegment } from '@/model/records';
import { cellsOf, columnCount } from '@/model/rows/tableCells';
import { howMany } from '@/model/text/howMany';
import { visibleText } from '@/model/text/inlineMarks';

const shown = (text: string | undefined) => visibleText(text ?? '').trim();

/** What assistive technology says for a whole table: 'Table, 1 row. Item: Milk, Qty: 2'. */
export function tableWords(table: TableSegment): string {
  const [header, ...body] = table.items;
  const said = body.map((row) =>
    cellsOf(row, columnCount(table))
      .map((text, column) => {
        const value = shown(text);
        return value && `${shown(header?.cells[column]) || `Column ${column + 1}`}: ${value}`;
      })
      .filter(Boolean)
      .join(', '),
  );
  return `Table, ${howMany(body.length, 'row')}. ${said.filter(Boolean).join('; ')}`;
}

/** Numbers stand on the side where the table begins. */
export const hasLetters = (text: string): boolean => /\p{L}/u.test(text);

/** Where a cell stands; the header is the row 0. */
export const cellName = (row: number, column: number) =>
  `${row === 0 ? 'Header' : `Row ${row}`}, column ${column + 1}`;

export const cellWords = (row: number, column: number, text: string) =>
  `${cellName(row, column)}, ${shown(text) || 'empty'}`;
