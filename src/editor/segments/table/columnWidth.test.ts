import { expect, it } from 'vitest';
import { columnWidth, leastWidth } from './columnWidth';

const row = (...cells: string[]) => ({ id: 'row', cells });

it('gives each column an equal share as long as no word breaks', () => {
  expect(columnWidth(376, 4, leastWidth([row('Item', 'Qty', 'Who', 'Price')], 1))).toBe(94);
});

it.each([
  [376, 4, 110],
  [376, 4, 125],
  [324, 3, 130],
  [300, 4, 280],
])(
  'cuts a column at the edge to show that a table scrolls: width %i, %i columns of %i',
  (room, columns, least) => {
    const width = columnWidth(room, columns, least);
    expect(width * columns).toBeGreaterThan(room);
    const cut = (room / width) % 1;
    expect(cut).toBeGreaterThan(0.3);
    expect(cut).toBeLessThan(0.8);
  },
);
