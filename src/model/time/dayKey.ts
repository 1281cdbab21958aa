import type { DayKey, Millis } from '@/model/records';

const DAY_MS = 86_400_000;
const DAY_KEY = /^\d{4}-\d{2}-\d{2}$/;
/** A day that every month has. */
const PLAIN_DAY_KEY = /^(?!00)\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|1\d|2[0-8])$/;

/** Any date, to ask only whether a text names a day: the answer doesn't depend on the date. */
export const ANY_DAY: DayKey = '2026-01-01';

const pad = (value: number, length: number) => String(value).padStart(length, '0');

/** The day of a moment, today's when none is given. */
export function todayKey(moment: Millis | Date = Date.now()): DayKey {
  return dayKeyFor(moment);
}

export function dayKeyFor(moment: Millis | Date): DayKey {
  const date = new Date(moment);
  return `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1, 2)}-${pad(date.getDate(), 2)}`;
}

export function readDayKey(dayKey: DayKey): [year: number, monthIndex: number, day: number] {
  const [year, month, day] = dayKey.split('-').map(Number);
  return [year ?? Number.NaN, (month || 1) - 1, day || 1];
}

/**
 * A day as a `Date` at noon, so that a clock change can't move it to another day. Check keys from outside with
 * `isValidDayKey` first.
 *
 *     parseDayKey('2026-03-29') // 29 March 2026, 12:00 local time
 */
export function parseDayKey(dayKey: DayKey): Date {
  return new Date(...readDayKey(dayKey), 12);
}

/**
 * Whether a text from outside is a valid day. Each start checks all days with notes, so this uses UTC: local time
 * takes a phone twenty times longer.
 *
 *     isValidDayKey('2023-02-29') // false
 */
export function isValidDayKey(text: string): boolean {
  if (PLAIN_DAY_KEY.test(text)) return true;
  if (!DAY_KEY.test(text)) return false;
  return new Date(Date.UTC(...readDayKey(text))).toISOString().startsWith(text);
}

export function compareDayKeys(a: DayKey, b: DayKey): -1 | 0 | 1 {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/**
 * The day this many days later.
 *
 *     addDays('2026-01-31', 1) // '2026-02-01'
 */
export function addDays(dayKey: DayKey, days: number): DayKey {
  const date = parseDayKey(dayKey);
  date.setDate(date.getDate() + days);
  return dayKeyFor(date);
}

/**
 * The number of days from `a` to `b`, negative when `b` is earlier.
 *
 *     daysBetween('2024-03-30', '2024-04-01') // 2
 */
export function daysBetween(a: DayKey, b: DayKey): number {
  return Math.round((Date.UTC(...readDayKey(b)) - Date.UTC(...readDayKey(a))) / DAY_MS);
}

/** The time until midnight. At least a second, so that a timer can't fire repeatedly. */
export function msUntilMidnight(moment: Millis | Date = Date.now()): Millis {
  const date = new Date(moment);
  const midnight = new Date(date.getFullYear(), date.getMonth(), date.getDate() + 1);
  return Math.max(midnight.getTime() - date.getTime(), 1000);
}
