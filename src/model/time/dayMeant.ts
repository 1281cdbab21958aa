import type { DayKey } from '@/model/records';
import { addDays, dayKeyFor, daysBetween, readDayKey } from './dayKey';

/** Returns the day that some words mean, by the day on which they were written. */
export type DayMeant = (written: DayKey) => DayKey;

/** 0 for Sunday. */
const weekdayOf = (dayKey: DayKey) => new Date(Date.UTC(...readDayKey(dayKey))).getUTCDay();
/** Months count from 0, and a day past the end of its month is one of the next. */
const dayKeyOn = (year: number, month: number, day: number) =>
  dayKeyFor(new Date(year, month, day, 12));

export const exactly =
  (year: number, month: number, day: number): DayMeant =>
  () =>
    dayKeyOn(year, month, day);

export const daysLater =
  (days: number): DayMeant =>
  (written) =>
    addDays(written, days);

/** A month after 31 January is the last day of February. */
export const monthsLater =
  (months: number): DayMeant =>
  (written) => {
    const [year, month, day] = readDayKey(written);
    const lastDay = new Date(year, month + months + 1, 0).getDate();
    return dayKeyOn(year, month + months, Math.min(day, lastDay));
  };

/** The next day with this weekday, which may be the day of writing itself. */
export const weekdayFrom =
  (weekday: number): DayMeant =>
  (written) =>
    addDays(written, (weekday - weekdayOf(written) + 7) % 7);

/** Saturday, or today on a Sunday. */
export const weekendFrom: DayMeant = (written) =>
  weekdayOf(written) === 0 ? written : weekdayFrom(6)(written);

/** "next Friday" is the next Friday after today. */
export const nextWeekday =
  (weekday: number): DayMeant =>
  (written) =>
    weekdayFrom(weekday)(addDays(written, 1));

export const lastWeekday =
  (weekday: number): DayMeant =>
  (written) =>
    addDays(weekdayFrom(weekday)(written), -7);

/** "Wednesday next week": weeks begin on Monday here. */
export const weekdayOfNextWeek =
  (weekday: number): DayMeant =>
  (written) =>
    addDays(nextWeekday(1)(written), (weekday + 6) % 7);

/** A date without a year is the next one. */
export const everyYear =
  (month: number, day: number): DayMeant =>
  (written) => {
    const [year] = readDayKey(written);
    const date = dayKeyOn(year, month, day);
    return date >= written ? date : dayKeyOn(year + 1, month, day);
  };

/**
 * Another day before a date, in the same month or, if its number is higher, the month before: 'from 30 to 2 February'
 */
export const besideDate =
  (day: number, date: DayMeant): DayMeant =>
  (written) => {
    const [year, month, other] = readDayKey(date(written));
    return dayKeyOn(year, day > other ? month - 1 : month, day);
  };

/** "the 22nd". With a weekday, as in "Fri 22nd", the next month in which both match. */
export const everyMonth =
  (day: number, weekday?: number): DayMeant =>
  (written) => {
    const days = monthsFrom(written)
      .map(([year, month]) => dayKeyOn(year, month, day))
      .filter((date) => date >= written && readDayKey(date)[2] === day);
    return days.find((date) => weekdayOf(date) === weekday) ?? days[0] ?? written;
  };

/** "Friday 8" is a date only if the 8th of a coming month is a Friday soon. Otherwise the 8 may be an hour. */
export const weekdayOrDate =
  (weekday: number, day: number): DayMeant =>
  (written) => {
    const date = everyMonth(day, weekday)(written);
    const isSoon = weekdayOf(date) === weekday && daysBetween(written, date) <= 60;
    return isSoon ? date : weekdayFrom(weekday)(written);
  };

const monthsFrom = (written: DayKey) => {
  const [year, month] = readDayKey(written);
  return Array.from({ length: 13 }, (_, later) => [year, month + later] as const);
};

/** "the first Tuesday in February". 5 stands for the last one. Without a month, the next month counts. */
export const nthWeekday =
  (nth: number, weekday: number, month?: number): DayMeant =>
  (written) => {
    const first = ([year, at]: readonly [number, number]) => {
      const day = weekdayFrom(weekday)(dayKeyOn(year, at, 1));
      const date = addDays(day, 7 * (nth - 1));
      return nth === 5 && date.slice(0, 7) !== day.slice(0, 7) ? addDays(date, -7) : date;
    };
    const days = monthsFrom(written)
      .filter(([, at]) => month === undefined || at % 12 === month)
      .map(first);
    return days.find((date) => date >= written) ?? written;
  };
