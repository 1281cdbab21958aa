import { describe, expect, it } from 'vitest';
import type { TableRow } from '@/model/records';
import { frozen } from '@/testing/notes';
import { addCrew, crewColumns, phoneOf } from './crew';

it.each([
  [['Name', 'Phone'], { name: 0, phone: 1 }],
  [['**Who**:', 'Role', 'Mobile.'], { name: 0, phone: 2 }],
  [['PH', 'Talent'], { name: 1, phone: 0 }],
  [['Crew', 'Phone#'], { name: 0, phone: 1 }],
  [['Crew', 'Phone #'], null],
  [['Crew', 'Role'], null],
  [[], null],
])('finds in the header %j the columns %j', (header, columns) => {
  expect(crewColumns(header)).toEqual(columns);
});

it.each([
  [' **+1 (555) 010-2000** ', '+1 (555) 010-2000'],
  ['555.010.2000', '555.010.2000'],
  ['555-12', null],
  ['call 555 0100', null],
  ['+', null],
])('reads in the cell %j the number %j', (cell, phone) => {
  expect(phoneOf(cell)).toBe(phone);
});

describe('a contact', () => {
  const columns = { name: 1, phone: 0 };
  const table = (...cells: string[][]): readonly TableRow[] =>
    frozen(cells.map((texts, row) => ({ id: `row${row}`, cells: texts })));
  const cellsAfter = (rows: readonly TableRow[], name: string) =>
    addCrew(rows, columns, { name, phone: '555 0100' }).map(({ cells }) => cells.join('|'));

  it('takes the first empty row, or a new one', () => {
    const rows = table(['Tel', 'Name'], ['1', 'Ana'], [' ', '', ''], ['', '']);
    expect(cellsAfter(rows, 'Ben')).toEqual(['Tel|Name', '1|Ana', '555 0100|Ben|', '|']);
    expect(cellsAfter(rows.slice(0, 2), 'Ben').at(-1)).toBe('555 0100|Ben');
  });

  it('is not added twice', () => {
    const rows = table(['Tel', 'Name'], ['1', '**Ana** ']);
    expect(addCrew(rows, columns, { name: ' ana', phone: '2' })).toBe(rows);
  });

  it('is added without a name, also next to others without one', () => {
    const rows = table(['Tel', 'Name'], ['1', '']);
    expect(cellsAfter(rows, '').at(-1)).toBe('555 0100|');
  });
});
