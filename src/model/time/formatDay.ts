// Days in words, as the user's language writes them.

import type { DayKey, Millis } from '@/model/records';
import { phoneLocale } from '@/model/text/phoneLocale';
import { showMoment } from './clockTime';
import { readDayKey } from './dayKey';
import type { WeekStart } from './monthGrid';

const FIELDS = {
  full: { weekday: 'long', day: 'numeric', month: 'long', year: 'numeric' },
  dayMonthYear: { day: 'numeric', month: 'long', year: 'numeric' },
  weekday: { weekday: 'long' },
  shortWeekday: { weekday: 'short' },
  weekdayLetter: { weekday: 'narrow' },
  short: { weekday: 'short', day: 'numeric', month: 'short', year: 'numeric' },
  dayMonth: { day: 'numeric', month: 'long' },
  stamp: { day: 'numeric', month: 'short' },
  stampYear: { day: 'numeric', month: 'short', year: 'numeric' },
  monthYear: { month: 'long', year: 'numeric' },
} as const satisfies Record<string, Intl.DateTimeFormatOptions>;

/**
 * Phones of some regions use another calendar, whose months and years don't match day keys. So names always come from
 * the Gregorian one.
 */
export const CALENDAR = { calendar: 'gregory', timeZone: 'UTC' } as const;

const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * Making a formatter costs far more than using it, so each is cached. A cached one stays in the time zone
 * it was made in: formatting in UTC keeps the days right when the phone travels.
 */
function formatterFor(fields: keyof typeof FIELDS, locale = phoneLocale()): Intl.DateTimeFormat {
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

const isThisYear = (dayKey: DayKey, today: DayKey) => dayKey.slice(0, 4) === today.slice(0, 4);

/** '3 March', or '3 March 2025' once that year is over */
export const formatDaySeen = (today: DayKey, dayKey: DayKey, locale?: string) =>
  format(isThisYear(dayKey, today) ? 'dayMonth' : 'dayMonthYear', dayKey, locale);

/** '3 Mar', or '3 Mar 2025' */
export const formatShortDaySeen = (today: DayKey, dayKey: DayKey, locale?: string) =>
  format(isThisYear(dayKey, today) ? 'stamp' : 'stampYear', dayKey, locale);

/** '3 MAR', or '3 MAR 2025'. Every month is as short as the others, so "Sept." becomes SEP. */
export function formatStamp(today: DayKey, dayKey: DayKey, locale?: string): string {
  return formatterFor(isThisYear(dayKey, today) ? 'stamp' : 'stampYear', locale)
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

/** What follows a date without its year when that isn't this one: ' 2028' */
export const otherYear = (date: Date, now: Date): string =>
  date.getFullYear() === now.getFullYear() ? '' : ` ${date.getFullYear()}`;

/** The short names of the weekdays, beginning with the day the week starts on. */
export const weekdayLabels = (weekStart: WeekStart = 1, locale?: string): string[] =>
  weekdays('shortWeekday', weekStart, locale);

/** The weekdays as single letters, where there is no room for more. Some are alike. */
export const weekdayLetters = (weekStart: WeekStart = 1, locale?: string): string[] =>
  weekdays('weekdayLetter', weekStart, locale);

function weekdays(fields: keyof typeof FIELDS, weekStart: WeekStart, locale?: string): string[] {
  // 1 January 2023 was a Sunday.
  return Array.from({ length: 7 }, (_, i) =>
    format(fields, `2023-01-0${((weekStart + i) % 7) + 1}`, locale),
  );
}
