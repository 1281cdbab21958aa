import { expect, it } from 'vitest';
import { midnightNear } from './midnight';

const MIDNIGHT = new Date(2027, 1, 1).getTime();

it.each([
  ['is near ten seconds before', -10_000, MIDNIGHT],
  ['is near 59 seconds after', 59_000, MIDNIGHT],
  ['isn’t near eleven seconds before', -11_000, null],
  ['isn’t near a minute after', 60_000, null],
])('midnight %s', (_, after, midnight) => {
  expect(midnightNear(MIDNIGHT + after)).toBe(midnight);
});
