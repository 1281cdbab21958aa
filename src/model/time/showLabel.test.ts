import { afterEach, expect, it } from 'vitest';
import { clockPref, setClockPref, showTime } from './clockTime';
import { showLabel } from './showLabel';

it.each([
  ['21:00-22:30', '9:00-10:30 PM', '21:00-22:30'],
  ['09:00–13:00', '9:00 AM–1:00 PM', '09:00–13:00'],
  ['00:05', '12:05 AM', '00:05'],
  ['12:00', '12:00 PM', '12:00'],
  ['9:30', '9:30', '9:30'],
  ['9:30-10:30', '9:30-10:30', '9:30-10:30'],
  ['Mon 3', 'Mon 3', 'Mon 3'],
])('writes the label %s as %s or %s', (label, on12, on24) => {
  expect(showLabel(label, '12')).toBe(on12);
  expect(showLabel(label, '24')).toBe(on24);
});

afterEach(() => setClockPref('12'));

it('follows the phone’s clock', () => {
  expect(showTime({ hours: 15, minutes: 5 })).toBe('3:05 PM');
  setClockPref('24');
  expect(clockPref()).toBe('24');
  expect(showTime({ hours: 15, minutes: 5 })).toBe('15:05');
});
