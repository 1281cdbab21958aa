import { afterAll, expect, it } from 'vitest';
import { setClockPref } from '@/model/time/clockTime';
import { reminderText } from './reminderText';

afterAll(() => setClockPref('12'));

it.each([
  ['2027-11-19T21:30', '21:30'],
  ['2027-11-20T09:00', 'Sat 09:00'],
  ['2027-11-25T09:00', 'Thu 09:00'],
  ['2027-11-26T09:00', 'Fri 26 Nov 09:00'],
  ['2028-01-14T20:00', 'Fri 14 Jan 2028 20:00'],
])('writes %s, seen on a Friday in November, as %s', (at, text) => {
  setClockPref('24');
  expect(reminderText(new Date(at), new Date('2027-11-19T08:00'))).toBe(text);
});
