import { expect, it } from 'vitest';
import { weekOf } from './weekOf';

it.each([
  ['2025-03-09', '2025-03-03'],
  ['2025-03-10', '2025-03-10'],
])('finds the Monday of %s', (day, monday) => {
  expect(weekOf(day)).toBe(monday);
});
