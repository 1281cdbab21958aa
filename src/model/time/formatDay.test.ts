import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import {
  formatDayMonthYear,
  formatMonthYear,
  formatStamp,
  weekdayLabels,
  weekdayLetters,
} from './formatDay';

inTimeZones(() => {
  it('writes the same day in every time zone', () => {
    expect(formatDayMonthYear('2026-03-03', 'en-GB')).toBe('3 March 2026');
    expect(formatMonthYear(2026, 0, 'en-US')).toBe('January 2026');
  });
});

describe('formatStamp', () => {
  it.each([
    ['2025-05-12', 'en-GB', '12 MAY 2025'],
    ['2026-03-03', 'en-GB', '3 MAR'],
    ['2026-09-14', 'en-GB', '14 SEP'],
    ['2026-09-14', 'en-AU', '14 SEP'],
    ['2026-03-03', 'en-US', 'MAR 3'],
    ['2026-09-14', 'fr', '14 SEP'],
  ])('%s in %s is %s', (dayKey, locale, stamp) =>
    expect(formatStamp('2026-12-31', dayKey, locale)).toBe(stamp),
  );
});

it('uses the Gregorian calendar and distinct letters for weekdays in every locale', () => {
  expect(formatMonthYear(2026, 2, 'fa-IR-u-nu-latn')).toContain('2026');
  expect(formatDayMonthYear('2026-03-02', 'ar-SA-u-nu-latn')).toMatch(/^2 .* 2026/);
  for (const locale of ['fa-IR', 'ar-EG']) {
    expect(new Set(weekdayLetters(6, locale)).size).toBe(7);
  }
});

it('names the weekdays from the one the week starts on', () => {
  expect(weekdayLabels(1, 'en')).toEqual(['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun']);
  expect(weekdayLabels(6, 'en')[0]).toBe('Sat');
});
