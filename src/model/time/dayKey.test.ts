import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import {
  addDays,
  dayKeyFor,
  daysBetween,
  formatDayMonthYear,
  formatMonthYear,
  formatStamp,
  isValidDayKey,
  monthGrid,
  msUntilMidnight,
  parseDayKey,
  weekdayLabels,
  weekdayLetters,
  weekStartFrom,
} from './dayKey';

const HOUR = 3_600_000;

inTimeZones((zone) => {
  it('never leaves the day when the clocks change', () => {
    let dayKey = '2025-12-31';
    for (let day = 1; day <= 365; day++) {
      const next = addDays(dayKey, 1);
      const noon = parseDayKey(next);
      expect(noon.getHours()).toBe(12);
      expect(dayKeyFor(noon)).toBe(next);
      expect(daysBetween('2025-12-31', next)).toBe(day);
      expect(addDays(next, -1)).toBe(dayKey);
      dayKey = next;
    }
    expect(dayKey).toBe('2026-12-31');
  });

  it('knows how long a day still lasts', () => {
    const hours = (dayKey: string) => {
      const [year = 0, month = 0, day] = dayKey.split('-').map(Number);
      return msUntilMidnight(new Date(year, month - 1, day)) / HOUR;
    };
    const changes: Record<string, [string, number][]> = {
      'Europe/Berlin': [
        ['2026-03-29', 23],
        ['2026-10-25', 25],
      ],
      'America/New_York': [
        ['2026-03-08', 23],
        ['2026-11-01', 25],
      ],
      'Australia/Lord_Howe': [
        ['2026-10-04', 23.5],
        ['2026-04-05', 24.5],
      ],
    };
    for (const [dayKey, length] of changes[zone] ?? []) expect(hours(dayKey)).toBe(length);
    expect(hours('2026-07-01')).toBe(24);
    expect(msUntilMidnight(new Date(2026, 6, 1, 23, 59, 59, 500))).toBe(1000);
  });

  it('writes the day itself, whatever the zone', () => {
    expect(formatDayMonthYear('2026-03-03', 'en-GB')).toBe('3 March 2026');
    expect(formatMonthYear(2026, 0, 'en-US')).toBe('January 2026');
  });
});

describe('isValidDayKey', () => {
  it.each([
    ['2024-02-29', true],
    ['2023-02-29', false],
    ['2024-13-01', false],
    ['2024-2-01', false],
    ['2024-02-01 ', false],
    ['x2024-02-01', false],
    ['', false],
  ])('%j: %s', (text, valid) => expect(isValidDayKey(text)).toBe(valid));
});

describe('parseDayKey', () => {
  it('rolls over what is out of range and fills in what is missing', () => {
    expect(dayKeyFor(parseDayKey('2024-02-30'))).toBe('2024-03-01');
    expect(dayKeyFor(parseDayKey('2023-02-30'))).toBe('2023-03-02');
    expect(dayKeyFor(parseDayKey('2023-x'))).toBe('2023-01-01');
  });
});

describe('formatStamp', () => {
  it.each([
    ['2026-03-03', 'en-GB', '3 MAR'],
    ['2026-09-14', 'en-GB', '14 SEP'],
    ['2026-09-14', 'en-AU', '14 SEP'],
    ['2026-03-03', 'en-US', 'MAR 3'],
    ['2026-09-14', 'fr', '14 SEP'],
  ])('%s in %s is %s', (dayKey, locale, stamp) => expect(formatStamp(dayKey, locale)).toBe(stamp));
});

describe('month calendars', () => {
  it('fill whole weeks from the day the week starts on', () => {
    const february = monthGrid(2026, 1);
    expect(february).toHaveLength(35);
    expect(february.indexOf('2026-02-01')).toBe(6);
    expect(february.at(-1)).toBeNull();
    expect(monthGrid(2026, 1, 0)).toHaveLength(28);
    expect(monthGrid(2026, 1, 0)[0]).toBe('2026-02-01');
    expect(monthGrid(2026, 7)).toHaveLength(42);
  });

  it('stand under the same months and distinct days wherever the phone is from', () => {
    expect(formatMonthYear(2026, 2, 'fa-IR-u-nu-latn')).toContain('2026');
    expect(formatDayMonthYear('2026-03-02', 'ar-SA-u-nu-latn')).toMatch(/^2 .* 2026/);
    for (const locale of ['fa-IR', 'ar-EG']) {
      expect(new Set(weekdayLetters(6, locale)).size).toBe(7);
    }
  });

  it('name the weekdays and read the phone’s first one', () => {
    expect(weekdayLabels(1, 'en')).toEqual(['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun']);
    expect(weekdayLabels(6, 'en')[0]).toBe('Sat');
    expect([1, 7, 0, 8, 1.5, undefined, null].map(weekStartFrom)).toEqual([0, 6, 1, 1, 1, 1, 1]);
  });
});
