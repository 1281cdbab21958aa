import { expect, it } from 'vitest';
import { countdownNumber, msToCountdown } from './midnight';
import { partyColour } from './party';
import { slapFor } from './slapFor';

it.each([
  [-1, null],
  [0, '#EC4899'],
  [3499, '#A855F7'],
  [3500, '#EC4899'],
  [9999, '#6366F1'],
  [10_000, null],
])('shows after %i ms of a party %s', (elapsed, colour) => {
  expect(partyColour(elapsed)).toBe(colour);
});

it('counts down the last seconds of a day', () => {
  expect(msToCountdown(new Date(2027, 0, 31, 23, 59, 40))).toBe(10_000);
  expect(msToCountdown(new Date(2027, 0, 31, 23, 59, 55))).toBe(0);
  expect([12_000, 9_100, 1, 0, -5].map(countdownNumber)).toEqual([10, 10, 1, 0, 0]);
});

it('puts the same sticker on a note each time', () => {
  expect([slapFor(''), slapFor('a'), slapFor('b')]).toEqual(['NICE', '10/10', 'CHEF’S KISS']);
});
