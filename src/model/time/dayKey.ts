import type { DayKey, Millis } from '@/model/records';
import { showMoment } from './clockTime';

const DAY_MS = 86_400_000;
const DAY_KEY = /^\d{4}-\d{2}-\d{2}$/;
/** A day that every month has. */
const PLAIN_DAY_KEY = /^(?!00)\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|1\d|2[0-8])$/;

const pad = (value: number, length: number) => String(value).padStart(length, '0');

/** The day of a moment, today's when none is given. */
export function todayKey(moment: Millis | Date = Date.now()): DayKey {
  return dayKeyFor(moment);
}

export function dayKeyFor(moment: Millis | Date): DayKey {
  const date = new Date(moment);
  return `${pad(date.getFullYear(), 4)}-${pad(date.getMonth() + 1, 2)}-${pad(date.getDate(), 2)}`;
}

function readDayKey(dayKey: DayKey): [year: number, monthIndex: number, day: number] {
  const [year, month, day] = dayKey.split('-').map(Number);
  return [year ?? Number.NaN, (month || 1) - 1, day || 1];
}

/**
 * The day at noon, where no change of the clocks can push it onto a neighbouring day. Anything may
 * be passed: check a key from outside with `isValidDayKey` first.
 *
 *     parseDayKey('2026-03-29') // 29 March 2026, 12:00 local time
 */
export function parseDayKey(dayKey: DayKey): Date {
  return new Date(...readDayKey(dayKey), 12);
}

/**
 * Whether a text from outside names a real day. Every start asks this of all days with notes, and a
 * phone takes twenty times longer over a local time than over this one.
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
 * The day so many days later.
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

/** How long the day still lasts; at least a second, so that a timer can't fire over and over. */
export function msUntilMidnight(moment: Millis | Date = Date.now()): Millis {
  const date = new Date(moment);
  const midnight = new Date(date.getFullYear(), date.getMonth(), date.getDate() + 1);
  return Math.max(midnight.getTime() - date.getTime(), 1000);
}

const FIELDS = {
  full: { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' },
  dayMonthYear: { day: 'numeric', month: 'long', year: 'numeric' },
  weekday: { weekday: 'long' },
  shortWeekday: { weekday: 'short' },
  weekdayLetter: { weekday: 'narrow' },
  short: { weekday: 'short', day: 'numeric', month: 'short', year: 'numeric' },
  dayMonth: { day: 'numeric', month: 'long' },
  stamp: { day: 'numeric', month: 'short' },
  monthYear: { month: 'long', year: 'numeric' },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

/**
 * Phones of some regions count months and years of their own. The days here are those of this calendar,
 * and so are the names they stand under.
 */
export const CALENDAR = { calendar: 'gregory', timeZone: 'UTC' } as const;

const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * Making a formatter costs far more than using it, so each is kept. A kept formatter stays in the
 * time zone it was made in: reading the calendar in UTC keeps the days right on a journey.
 */
function formatterFor(fields: keyof typeof FIELDS, locale?: string): Intl.DateTimeFormat {
  const key = `${fields} ${locale ?? ''}`;
  let formatter = formatters.get(key);
  if (!formatter) {
    formatter = new Intl.DateTimeFormat(locale, { ...FIELDS[fields], ...CALENDAR });
    formatters.set(key, formatter);
  }
  return formatter;
}

const format = (fields: keyof typeof FIELDS, dayKey: DayKey, locale?: string) =>
  formatterFor(fields, locale).format(Date.UTC(...readDayKey(dayKey)));

/** 'Tuesday 3 March 2026', in the locale's own words and order, as all texts below. */
export const formatFullDate = (dayKey: DayKey, locale?: string) => format('full', dayKey, locale);

/** '3 March 2026' */
export const formatDayMonthYear = (dayKey: DayKey, locale?: string) =>
  format('dayMonthYear', dayKey, locale);

/** 'Tuesday' */
export const formatWeekday = (dayKey: DayKey, locale?: string) => format('weekday', dayKey, locale);

/** 'Tue, 3 Mar 2026' */
export const formatShortDate = (dayKey: DayKey, locale?: string) => format('short', dayKey, locale);

/** '3 March' */
export const formatDayMonth = (dayKey: DayKey, locale?: string) =>
  format('dayMonth', dayKey, locale);

/** '3 Mar' */
export const formatShortDayMonth = (dayKey: DayKey, locale?: string) =>
  format('stamp', dayKey, locale);

/** '3 MAR'. Every month is as short as the others, so "Sept." becomes SEP. */
export function formatStamp(dayKey: DayKey, locale?: string): string {
  return formatterFor('stamp', locale)
    .formatToParts(Date.UTC(...readDayKey(dayKey)))
    .map(({ type, value }) => (type === 'month' ? shortenMonth(value) : value))
    .join('')
    .toLocaleUpperCase(locale);
}

function shortenMonth(name: string): string {
  const bare = name.endsWith('.') ? name.slice(0, -1) : name;
  return bare.toLowerCase() === 'sept' ? bare.slice(0, 3) : bare;
}

/** 'March 2026'; months count from 0. */
export const formatMonthYear = (year: number, monthIndex: number, locale?: string) =>
  formatterFor('monthYear', locale).format(Date.UTC(year, monthIndex, 1));

/** The clock text of a moment, '7:30 PM' or '19:30' by the phone's clock. */
export const formatTime = (moment: Millis) => showMoment(moment);

/** 0 for Sunday to 6 for Saturday. */
export type WeekStart = 0 | 1 | 2 | 3 | 4 | 5 | 6;

/**
 * The cells of a month calendar in whole weeks, null where no day of the month stands. Months count
 * from 0.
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

/** The short names of the weekdays, beginning with the day the week starts on. */
export const weekdayLabels = (weekStart: WeekStart = 1, locale?: string): string[] =>
  weekdays('shortWeekday', weekStart, locale);

/** The same as single letters, where there is no room for more. Some are alike. */
export const weekdayLetters = (weekStart: WeekStart = 1, locale?: string): string[] =>
  weekdays('weekdayLetter', weekStart, locale);

function weekdays(fields: keyof typeof FIELDS, weekStart: WeekStart, locale?: string): string[] {
  // 1 January 2023 was a Sunday.
  return Array.from({ length: 7 }, (_, i) =>
    format(fields, `2023-01-0${((weekStart + i) % 7) + 1}`, locale),
  );
}

/** The week start from the phone's own count, which runs from 1 for Sunday to 7 for Saturday. */
export function weekStartFrom(firstWeekday: unknown): WeekStart {
  const day = typeof firstWeekday === 'number' ? firstWeekday - 1 : 1;
  return Number.isInteger(day) && day >= 0 && day <= 6 ? (day as WeekStart) : 1;
}
