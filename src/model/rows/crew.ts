// Tables with a column for names and a column for phone numbers, from which the user can call people.

import { newId } from '@/model/newId';
import type { TableRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';

/** The indexes of the two columns. */
export type CrewColumns = { readonly name: number; readonly phone: number };

const NAMES = ['name', 'names', 'who', 'person', 'people', 'crew', 'contact', 'talent'];
const PHONES = ['phone', 'phones', 'mobile', 'mob', 'cell', 'number', 'tel', 'ph'];

const shown = (cell = '') => visibleText(cell).trim();

/** Null when the header doesn't name people and phones. */
export function crewColumns(header: readonly string[]): CrewColumns | null {
  const titles = header.map((cell) =>
    shown(cell)
      .replace(/[.:#]$/, '')
      .toLowerCase(),
  );
  const name = titles.findIndex((title) => NAMES.includes(title));
  const phone = titles.findIndex((title) => PHONES.includes(title));
  return name < 0 || phone < 0 ? null : { name, phone };
}

/** The phone number that a cell holds and nothing else; null for any other text. */
export function phoneOf(cell: string): string | null {
  const text = shown(cell);
  const isPhone = /^\+?[\d\s().-]+$/.test(text) && text.replace(/\D/g, '').length >= 6;
  return isPhone ? text : null;
}

/**
 * The rows with one more person, in the first empty row below the header or in a new one. A name that is
 * already listed isn't added again: the rows come back as they are.
 */
export function addCrew(
  rows: readonly TableRow[],
  columns: CrewColumns,
  { name, phone }: { readonly name: string; readonly phone: string },
): readonly TableRow[] {
  const [, ...body] = rows;
  const wanted = name.trim().toLowerCase();
  // Rows without a name are never duplicates.
  const isListed = body.some(({ cells }) => shown(cells[columns.name]).toLowerCase() === wanted);
  if (wanted !== '' && isListed) return rows;

  const width = Math.max(1, ...rows.map(({ cells }) => cells.length));
  const cells = Array<string>(width).fill('').with(columns.phone, phone).with(columns.name, name);
  const empty = body.find((row) => row.cells.every((cell) => shown(cell) === ''));
  if (!empty) return [...rows, { id: newId(), cells }];
  return rows.map((row) => (row === empty ? { ...row, cells } : row));
}
