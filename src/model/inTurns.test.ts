import { expect, it } from 'vitest';
import { inTurns } from './inTurns';

it('returns all entries of a list before one is repeated, and none twice in a row', () => {
  const next = inTurns(['a', 'b', 'c']);
  const always = (roll: number) => () => roll;
  const drawn = Array.from({ length: 7 }, (_, at) => next(always(at % 2 === 0 ? 0.99 : 0)));
  expect(drawn.slice(0, 3).toSorted()).toEqual(['a', 'b', 'c']);
  for (const [at, one] of drawn.entries()) expect(one).not.toBe(drawn[at + 1]);
  expect(inTurns(['only'])(always(0.5))).toBe('only');
});
