import { describe, expect, it } from 'vitest';
import type { Segment, TableSegment } from '@/model/records';
import { frozen } from '@/testing/notes';
import type { EditOutcome } from '../notes/editOutcome';
import {
  addColumn,
  backspaceEmptyCell,
  changeCell,
  returnInCell,
  withoutLastColumn,
} from './tables';

const table = (...rows: readonly string[][]): TableSegment =>
  frozen({ id: 't', type: 'table', items: rows.map((cells, at) => ({ id: `r${at}`, cells })) });

const cellsIn = (segment: Segment | undefined) =>
  segment?.type === 'table' ? segment.items.map(({ cells }) => cells) : undefined;

/** The cells after a key was pressed, and the field with the focus. */
const left = (outcome: EditOutcome | null) =>
  outcome && [cellsIn(outcome.segments[0]), outcome.focus, outcome.end];

describe('Return in a cell', () => {
  it.each([
    ['goes to the right', 0, 0, [['a', 'b'], ['c']], 'cell:t:0:1'],
    ['goes to the next row', 0, 1, [['a', 'b'], ['c']], 'cell:t:1:0'],
    ['adds a row at the end', 1, 1, [['a', 'b'], ['c'], ['', '']], 'cell:t:2:0'],
  ])('%s', (_, row, column, cells, focus) => {
    const outcome = returnInCell([table(['a', 'b'], ['c'])], 't', { row, column });
    expect(left(outcome)).toEqual([cells, focus, undefined]);
  });

  it('leaves the table from an empty last row, but not from the only one', () => {
    const outcome = returnInCell([table(['a'], ['b'], [''])], 't', { row: 2, column: 0 });
    expect(cellsIn(outcome?.segments[0])).toEqual([['a'], ['b']]);
    expect(outcome?.focus).toBe(`seg:${outcome?.segments[1]?.id}`);
    const begun = returnInCell([table(['a'], [''])], 't', { row: 1, column: 0 });
    expect(cellsIn(begun?.segments[0])).toHaveLength(3);
  });
});

it('Backspace in an empty cell moves back, and removes the row only if it is empty', () => {
  const back = (row: number, column: number, ...rows: readonly string[][]) =>
    left(backspaceEmptyCell([table(...rows)], 't', { row, column }));
  expect(back(2, 0, ['a', 'b'], ['c', 'de'], ['', ''])?.slice(1)).toEqual(['cell:t:1:1', 2]);
  expect(back(2, 0, ['a', 'b'], ['c', 'de'], ['', ''])?.[0]).toHaveLength(2);
  expect(back(2, 0, ['a', 'b'], ['c', 'de'], ['', ' '])?.[0]).toHaveLength(3);
  expect(back(1, 0, ['a', 'b'], ['', ''])).toEqual([
    [
      ['a', 'b'],
      ['', ''],
    ],
    'cell:t:0:1',
    1,
  ]);
  expect(back(0, 0, ['', 'b'], ['', ''])).toBeNull();
});

describe('typing in a cell', () => {
  const type = (text: string, ...rows: readonly string[][]) =>
    cellsIn(changeCell(table(...rows), { row: 1, column: 1 }, text));

  it('fills up a short row, and keeps cells that have no column here', () => {
    expect(type('x', ['a', 'b'], [])).toEqual([
      ['a', 'b'],
      ['', 'x'],
    ]);
    expect(type('x', ['a'], ['1', '2', '3', '4', '5'])?.[1]).toEqual(['1', 'x', '3', '4', '5']);
  });

  it('pastes cells of another table into separate cells', () => {
    expect(type('1\t2\n3\t4\t5\t6\n', ['a', 'b'], ['c'])).toEqual([
      ['a', 'b'],
      ['c', '1', '2', ''],
      ['', '3', '4', '5 6'],
    ]);
  });

  it('leaves the next cell alone when this one contained a tab before', () => {
    expect(type('Hotel\tRosa!', ['', '', 'Price'], ['1', 'Hotel\tRosa', '210'])?.[1]).toEqual([
      '1',
      'Hotel\tRosa!',
      '210',
    ]);
  });
});

it('has up to four columns, and removes an empty one', () => {
  const wider = addColumn(table(['a', 'b', 'c'], ['d']));
  expect(cellsIn(wider)).toEqual([
    ['a', 'b', 'c', ''],
    ['d', '', '', ''],
  ]);
  expect(addColumn(wider)).toBe(wider);
  expect(cellsIn(withoutLastColumn(wider))).toEqual([
    ['a', 'b', 'c'],
    ['d', '', ''],
  ]);
  const filled = table(['a', 'b', ''], ['c', 'd', 'e']);
  expect(withoutLastColumn(filled)).toBe(filled);
  const fewest = table(['a', ''], ['b', '']);
  expect(withoutLastColumn(fewest)).toBe(fewest);
});
