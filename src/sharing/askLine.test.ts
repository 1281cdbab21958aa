import { expect, it } from 'vitest';
import { askLine } from './askLine';

it('names up to two members who asked', () => {
  const people = ['Anna', 'Bo', 'Cy'];
  expect([0, 1, 2, 3].map((count) => askLine(people.slice(0, count)))).toEqual([
    '',
    'Anna asked for this photo',
    'Anna and Bo asked for this photo',
    '3 people asked for this photo',
  ]);
});
