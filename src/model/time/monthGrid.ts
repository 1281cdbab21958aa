import type { DayKey } from '@/model/records';
import { dayKeyFor } from './dayKey';

/** 0 for Sunday to 6 for Saturday. */
export type WeekStart = 0 | 1 | 2 | 3 | 4 | 5 | 6;

/**
 * The cells of a month calendar in whole weeks, null before the first and after the last day. Months count from 0.
 *
 *     monthGrid(2026, 1) // six nulls, '2026-02-01' to '2026-02-28', one null
 */
export function monthGrid(
  year: number,
  monthIndex: number,
  weekStart: WeekStart = 1,
): (DayKey | null)[] {
  const before = (new Date(year, monthIndex, 1, 12).getDay() - weekStart + 7) % 7;
  const length = new Date(year, monthIndex + 1, 0, 12).getDate();
  const cells = Math.ceil((before + length) / 7) * 7;
  return Array.from({ length: cells }, (_, cell) => {
    const day = cell - before + 1;
    return day >= 1 && day <= length ? dayKeyFor(new Date(year, monthIndex, day, 12)) : null;
  });
}

/** The week start from the phone's own count, which runs from 1 for Sunday to 7 for Saturday. */
export function weekStartFrom(firstWeekday: unknown): WeekStart {
  const day = typeof firstWeekday === 'number' ? firstWeekday - 1 : 1;
  return Number.isInteger(day) && day >= 0 && day <= 6 ? (day as WeekStart) : 1;
}
