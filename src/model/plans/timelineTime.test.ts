import { expect, it } from 'vitest';
import { aPage, aPageDate } from '@/testing/notes';
import { pageTime } from './timelineTime';

const minuteOn = (labels: readonly string[], end?: string) => {
  const date = aPageDate('2026-03-02', { ...(end && { end }) });
  return (day: number, hours: number, minutes = 0) =>
    pageTime(aPage('gig', { date }), labels, new Date(2026, 2, day, hours, minutes))?.minute;
};

it('continues a timeline after midnight until its last row is over', () => {
  const night = minuteOn(['19:00', '23:30', '00:30']);
  expect([night(2, 0, 10), night(2, 23), night(3, 0, 10)]).toEqual([10, 1380, 1450]);
  expect([night(3, 3, 30), night(3, 3, 31), night(1, 20)]).toEqual([1650, undefined, undefined]);
  expect(minuteOn(['19:00'])(3, 0, 10)).toBeUndefined();
});

it('begins the next day of a page once its night is over', () => {
  const nights = minuteOn(['19:00', '00:30'], '2026-03-04');
  expect([nights(3, 0, 10), nights(3, 12), nights(5, 1)]).toEqual([1450, 720, 1500]);
});

it('doesn’t begin a party again on the day on which it ends', () => {
  const party = minuteOn(['19:00', '00:30'], '2026-03-03');
  expect([party(2, 20), party(3, 0, 10)]).toEqual([1200, 1450]);
  expect([party(3, 12), party(4, 0, 10)]).toEqual([undefined, undefined]);
  expect(minuteOn(['19:00', '23:30'], '2026-03-03')(3, 12)).toBe(720);
  expect(minuteOn(['Mon 2', '19:00', '00:30', 'Tue 3', '14:00'], '2026-03-03')(3, 12)).toBe(720);
});
