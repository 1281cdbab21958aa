import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import {
  addDays,
  dayKeyFor,
  daysBetween,
  isValidDayKey,
  msUntilMidnight,
  parseDayKey,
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

  it('returns the time until the end of the day', () => {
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
  it('normalises values out of range, and fills in missing ones', () => {
    expect(dayKeyFor(parseDayKey('2024-02-30'))).toBe('2024-03-01');
    expect(dayKeyFor(parseDayKey('2023-02-30'))).toBe('2023-03-02');
    expect(dayKeyFor(parseDayKey('2023-x'))).toBe('2023-01-01');
  });
});
