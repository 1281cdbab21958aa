import { expect, it } from 'vitest';
import { midnightNear } from './midnight';

const MIDNIGHT = new Date(2027, 1, 1).getTime();

it.each([
  ['the last seconds of a day', -10_000, MIDNIGHT],
  ['a new day that has just begun', 59_000, MIDNIGHT],
  ['nothing a little earlier', -11_000, null],
  ['nothing a minute later', 60_000, null],
])('knows %s', (_, after, midnight) => {
  expect(midnightNear(MIDNIGHT + after)).toBe(midnight);
});
