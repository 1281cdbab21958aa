import type { DayKey, PageDate } from '@/model/records';
import { joinParts } from '@/model/text/joinParts';
import { perLocale } from '@/model/text/phoneLocale';
import { addDays, daysBetween, parseDayKey, todayKey } from '@/model/time/dayKey';
import { CALENDAR, otherYear, weekdayLabels } from '@/model/time/formatDay';
import { showLabel } from '@/model/time/showLabel';

/** Wherever the days of a date are listed, a longer range ends here. */
export const MAX_PAGE_DAYS = 60;

const lastDay = ({ start, end }: PageDate): DayKey => end ?? start;

export const coversDay = (date: PageDate, dayKey: DayKey): boolean =>
  date.start <= dayKey && dayKey <= lastDay(date);

/** The days of the date, from the first on. */
export function pageDays(date: PageDate): DayKey[] {
  const length = Math.max(0, daysBetween(date.start, lastDay(date))) + 1;
  return Array.from({ length: Math.min(length, MAX_PAGE_DAYS) }, (_, index) =>
    addDays(date.start, index),
  );
}

/** The date with one day more, for a timeline that runs past midnight. */
export const rollDate = (date: PageDate): PageDate => ({
  ...date,
  end: addDays(lastDay(date), 1),
});

/** Six in the evening before the first day. */
export function dayBeforeReminderAt(date: PageDate): Date {
  const evening = parseDayKey(addDays(date.start, -1));
  evening.setHours(18);
  return evening;
}

/** formatClock('19:00') // '7:00 pm', or '19:00' on the 24-hour clock */
export const formatClock = (time: string): string =>
  showLabel(time).replace(/ [AP]M$/, (half) => half.toLowerCase());

/**
 * The times of a day, empty without a start.
 *
 *     formatTimes('09:00', '10:30') // '9:00–10:30 am'
 */
export function formatTimes(from?: string, to?: string): string {
  if (!from) return '';
  const start = formatClock(from);
  if (!to) return start;
  const end = formatClock(to);
  const half = / [ap]m$/.exec(end)?.[0];
  return `${half && start.endsWith(half) ? start.slice(0, -half.length) : start}–${end}`;
}

/** 'Mon 2 – Wed 4 Mar · 9:00–10:30 am', with the names of the locale, and the year when it isn't this one */
export function formatPageDate(date: PageDate, today = todayKey(), locale?: string): string {
  const { start } = date;
  const end = lastDay(date);
  const year = otherYear(parseDayKey(end), parseDayKey(today));
  const last = formatWeekdayDate(end, locale) + year;
  const isOneMonth = start.slice(0, 7) === end.slice(0, 7);
  const first = isOneMonth ? formatShortDay(start, locale) : formatWeekdayDate(start, locale);
  const days = start === end ? last : `${first} – ${last}`;
  return joinParts(days, formatTimes(date.from, date.to));
}

/** 'Mon 2' */
export function formatShortDay(dayKey: DayKey, locale?: string): string {
  const date = parseDayKey(dayKey);
  return `${weekdayLabels(0, locale)[date.getDay()]} ${date.getDate()}`;
}

const shortWeekdays = perLocale((locale) => new Set(weekdayLabels(0, locale)));

/** Whether a text names a day as `formatShortDay` does: 'Mon 2', or 'Mo 2' on a German phone. */
export function isShortDay(text: string, locale?: string): boolean {
  const [, weekday = ''] = /^(.+) \d{1,2}$/.exec(text) ?? [];
  return shortWeekdays(locale).has(weekday);
}

/** 'Mon 2 Mar' */
export const formatWeekdayDate = (dayKey: DayKey, locale?: string): string =>
  `${formatShortDay(dayKey, locale)} ${shortMonth(dayKey, locale)}`;

const monthNames = perLocale((locale) => {
  const formatter = new Intl.DateTimeFormat(locale, { month: 'short', ...CALENDAR });
  return Array.from({ length: 12 }, (_, month) => formatter.format(Date.UTC(2023, month, 1)));
});

/** 'Mar' */
const shortMonth = (dayKey: DayKey, locale?: string): string =>
  monthNames(locale)[parseDayKey(dayKey).getMonth()] ?? '';

/** The date as seen from today: 'in 3 days', 'tomorrow', 'today', 'day 2 of 5', 'yesterday', '4 days ago' */
export function relativeDay(date: PageDate, today: DayKey): string {
  const { start } = date;
  const end = lastDay(date);
  if (today < start) {
    const days = daysBetween(today, start);
    return days === 1 ? 'tomorrow' : `in ${days} days`;
  }
  if (today > end) {
    const days = daysBetween(end, today);
    return days === 1 ? 'yesterday' : `${days} days ago`;
  }
  if (start === end) return 'today';
  return `day ${daysBetween(start, today) + 1} of ${daysBetween(start, end) + 1}`;
}
