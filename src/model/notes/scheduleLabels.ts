import type { Schedule } from '@/model/records';
import { parseDayKey } from '@/model/time/dayKey';

export const EVERY_DAY: readonly number[] = [0, 1, 2, 3, 4, 5, 6];
export const WEEKDAYS: readonly number[] = [1, 2, 3, 4, 5];
export const WEEKENDS: readonly number[] = [0, 6];

/** By weekday, from Sunday on. */
export const DAY_NAMES = [
  'Sunday',
  'Monday',
  'Tuesday',
  'Wednesday',
  'Thursday',
  'Friday',
  'Saturday',
] as const;
const MONTH_NAMES = [
  'Jan',
  'Feb',
  'Mar',
  'Apr',
  'May',
  'Jun',
  'Jul',
  'Aug',
  'Sep',
  'Oct',
  'Nov',
  'Dec',
];

type Rule = Pick<Schedule, 'days' | 'every' | 'start'>;

export const isSameSet = (days: readonly number[], set: readonly number[]) =>
  EVERY_DAY.every((day) => days.includes(day) === set.includes(day));

/** Sunday comes last here, whatever day the phone's week begins on. */
export const SHOWN_DAYS: readonly number[] = [...WEEKDAYS, 6, 0];

const dayNames = (days: readonly number[]) =>
  SHOWN_DAYS.filter((day) => days.includes(day))
    .map((day) => DAY_NAMES[day]?.slice(0, 3))
    .join(', ');

/** 'Weekdays', or 'Tue, Thu, Sun' */
function daysLabel(days: readonly number[]): string {
  if (isSameSet(days, EVERY_DAY)) return 'Every day';
  if (isSameSet(days, WEEKDAYS)) return 'Weekdays';
  if (isSameSet(days, WEEKENDS)) return 'Weekends';
  return dayNames(days) || 'No days';
}

/** The mark on a repeating note. */
export function markLabel({ days, every }: Rule): string {
  if (every === 'fortnight') return 'FORTNIGHTLY';
  if (every === 'month') return 'MONTHLY';
  if (every === 'year') return 'YEARLY';
  if (isSameSet(days, EVERY_DAY)) return 'EVERYDAY';
  if (isSameSet(days, WEEKDAYS)) return 'WEEKDAYS';
  return isSameSet(days, WEEKENDS) ? 'WEEKENDS' : 'SOME DAYS';
}

/** The rule in words: 'Every other Mon, Sun', 'Monthly on the 22nd', 'Yearly on 5 Mar', 'Weekdays' */
export function ruleLabel({ days, every, start }: Rule): string {
  if (every === 'fortnight') return `Every other ${dayNames(days)}`;
  const date = start && parseDayKey(start);
  if (date && every === 'month') return `Monthly on the ${ordinal(date.getDate())}`;
  if (date && every === 'year') {
    return `Yearly on ${date.getDate()} ${MONTH_NAMES[date.getMonth()]}`;
  }
  return daysLabel(days);
}

function ordinal(day: number): string {
  const isTeen = day >= 11 && day <= 13;
  return `${day}${(!isTeen && ['th', 'st', 'nd', 'rd'][day % 10]) || 'th'}`;
}
