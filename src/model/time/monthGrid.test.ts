import { expect, it } from 'vitest';
import { monthGrid, weekStartFrom } from './monthGrid';

it('fills whole weeks from the day the week starts on', () => {
  const february = monthGrid(2026, 1);
  expect(february).toHaveLength(35);
  expect(february.indexOf('2026-02-01')).toBe(6);
  expect(february.at(-1)).toBeNull();
  expect(monthGrid(2026, 1, 0)).toHaveLength(28);
  expect(monthGrid(2026, 1, 0)[0]).toBe('2026-02-01');
  expect(monthGrid(2026, 7)).toHaveLength(42);
});

it('reads the phone’s first day of the week', () => {
  expect([1, 7, 0, 8, 1.5, undefined, null].map(weekStartFrom)).toEqual([0, 6, 1, 1, 1, 1, 1]);
});
