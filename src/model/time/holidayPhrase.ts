import type { DayKey } from '@/model/records';
import { wordList } from '@/model/text/wordPattern';
import { addDays, dayKeyFor, readDayKey } from './dayKey';
import { type DayMeant, everyYear, nthWeekday } from './dayMeant';
import { isTimeNear, type Reader, skip, wordAt } from './dayTokens';

/**
 * Easter Sunday, by the rule of Gauss for the years 1900 to 2099.
 *
 *     easterSunday(2027) // '2027-03-28'
 */
function easterSunday(year: number): DayKey {
  const cycle = year % 19;
  const moon = (19 * cycle + 24) % 30;
  const days = (2 * (year % 4) + 4 * (year % 7) + 6 * moon + 5) % 7;
  const isTooLate = days === 6 && (moon === 29 || (moon === 28 && cycle > 10));
  return dayKeyFor(new Date(year, 2, 22 + moon + days - (isTooLate ? 7 : 0), 12));
}

/** Good Friday is two days before Easter Sunday. */
const fromEaster =
  (days: number): DayMeant =>
  (written) => {
    const [year] = readDayKey(written);
    const day = addDays(easterSunday(year), days);
    return day >= written ? day : addDays(easterSunday(year + 1), days);
  };

const HOLIDAYS: ReadonlyMap<string, DayMeant> = new Map([
  ['christmas eve', everyYear(11, 24)],
  ['christmas day', everyYear(11, 25)],
  ['boxing day', everyYear(11, 26)],
  ['year eve', everyYear(11, 31)],
  ['year day', everyYear(0, 1)],
  ['nye', everyYear(11, 31)],
  ['good friday', fromEaster(-2)],
  ['easter sunday', fromEaster(0)],
  ['easter monday', fromEaster(1)],
]);

/** These only name the day if a time follows: 'Halloween 6pm', but not 'Halloween sweets'. */
const FEASTS: ReadonlyMap<string, DayMeant> = new Map([
  ['christmas', everyYear(11, 25)],
  ['easter', fromEaster(0)],
  ['halloween', everyYear(9, 31)],
  ['thanksgiving', nthWeekday(4, 4, 10)],
]);

/** 'Xmas Eve', "New Year's Day": without these, a reminder would come on the day of writing. */
export const holidayPhrase: Reader = (tokens, at) => {
  const isNewYear = /^years?$/.test(wordAt(tokens, at + 1));
  const last = isNewYear ? skip(tokens, at + 2, "' ’", 's') : at + 1;
  const first = isNewYear ? 'year' : wordAt(tokens, at).replace('xmas', 'christmas');
  const holiday = HOLIDAYS.get(`${first} ${wordAt(tokens, last)}`);
  if (holiday) return { to: last + 1, means: holiday };
  const feast = HOLIDAYS.get(first) ?? (isTimeNear(tokens, at + 1) ? FEASTS.get(first) : undefined);
  return feast ? { to: at + 1, means: feast } : null;
};

/** The first words of these phrases. */
export const HOLIDAY_WORDS = wordList(
  'boxing, christmas, easter, good, halloween, new, nye, thanksgiving, xmas',
);
