import { expect, it } from 'vitest';
import { stableList } from './stableList';

it('returns the same list for each of several views', () => {
  const multiples = stableList((of: number) => [of, 2 * of]);
  const [ones, twos] = [multiples(1), multiples(2)];
  expect(multiples(1)).toBe(ones);
  expect(multiples(2)).toBe(twos);
  expect(multiples(1)).toBe(ones);
});
