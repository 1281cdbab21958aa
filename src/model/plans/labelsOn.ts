import { formatShortDay, isShortDay } from '@/model/pages/pageDate';
import type { DayKey } from '@/model/records';
import { phoneLocale } from '@/model/text/phoneLocale';
import { ANY_DAY } from '@/model/time/dayKey';
import { readWhen } from '@/model/time/readWhen';

/** Reading a day takes long, and most labels are times: '9:00' */
const MAY_NAME_DAY_RE = /[a-z]{3}|^\S+ \d\d?$/i;

const DAY_NUMBER_RE = /^(?:day|tag) (\d+)$/i;

/**
 * Whether a label names this day or another one. Undefined if it names none. `number` is the place of the day on its
 * page, from 1, for 'Day 2'.
 */
export function isNamed(dayKey: DayKey, label: string, number?: number): boolean | undefined {
  if (!MAY_NAME_DAY_RE.test(label)) return undefined;
  const counted = DAY_NUMBER_RE.exec(label)?.[1];
  if (counted) return number === undefined ? undefined : Number(counted) === number;
  // The rows of a page's days are in the phone's language. The user may have changed that since, or type English names.
  for (const locale of [phoneLocale(), 'en']) {
    if (isShortDay(label, locale)) return label === formatShortDay(dayKey, locale);
  }
  const { day } = readWhen(label, dayKey);
  return day === null ? undefined : day === dayKey;
}

export const isDayNumber = (label: string): boolean => DAY_NUMBER_RE.test(label);

/** Whether a new day begins at a row with this label: 'Fri 3', 'Saturday', '12 June', 'Day 2' */
export const beginsDay = (label: string): boolean => isNamed(ANY_DAY, label, 1) !== undefined;

/**
 * The labels that count on one day of a timeline for several days. All others are blank: those that name a day, and
 * those of the rows below another day.
 *
 *     labelsOn(['Fri 1', '9:00', 'Sat 2', '10:00'], '2027-01-02') // ['', '', '', '10:00']
 */
export function labelsOn(
  labels: readonly string[],
  dayKey: DayKey,
  number?: number,
): readonly string[] {
  if (!labels.some((label) => MAY_NAME_DAY_RE.test(label))) return labels;
  let counts = true;
  return labels.map((label) => {
    const named = isNamed(dayKey, label, number);
    counts = named ?? counts;
    return counts && named === undefined ? label : '';
  });
}
