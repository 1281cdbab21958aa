import { everyYear, exactly } from './dayMeant';
import { dayAt, endsAt, type Read, type Reader, skip, type Tokens, wordAt } from './dayTokens';
import { isAsked, isPlace, MONTHS } from './dayWords';
import { phoneDate } from './dottedTimes';
import { numericDate } from './numericDate';
import { monthNamed } from './phoneDays';

/** '15 April', 'April 15th, 2028', '15/4' */
export const dateAt: Reader = (tokens, at) =>
  tokens[at]?.value === undefined
    ? monthFirst(tokens, at)
    : (dayFirst(tokens, at) ?? numericDate(tokens, at));

/** The verb "may", which has no capital. */
const isVerb = (tokens: Tokens, at: number) =>
  wordAt(tokens, at) === 'may' && !tokens[at]?.isCapitalised;

/** '15 April', '15th of April', '15. April', '15-Apr-2027' */
const dayFirst: Reader = (tokens, at) => {
  const day = dayAt(tokens, at);
  const name = skip(tokens, at + 1, '. - /', 'of de');
  const month = monthNamed(wordAt(tokens, name));
  if (!day || month === undefined) return null;
  const next = name + 1;
  // 'Dinner for 4 March 5th', and in America 'Seat 12 Jan 15 7:30pm'
  const isMonthFirst = phoneDate().isMonthFirst && endsAt(tokens, next + 1);
  const belongsToMonth = tokens[next]?.isOrdinal || (isMonthFirst && dayAt(tokens, next) !== null);
  if (belongsToMonth && !isPlace(wordAt(tokens, next + 1))) return null;
  // 'Windows 11 may restart'
  if (isVerb(tokens, name) && !endsAt(tokens, next) && !yearAt(tokens, next)) return null;
  return withYear(tokens, next, month, day);
};

/** 'April 15', 'Apr. 15th', 'April the 15th' */
const monthFirst: Reader = (tokens, at) => {
  const month = MONTHS.get(wordAt(tokens, at));
  const number = skip(tokens, at + 1, '. -', 'the');
  const day = dayAt(tokens, number);
  if (month === undefined || !day || isVerb(tokens, at)) return null;
  const next = number + 1;
  // 'Lunch with May 5 June'
  if (MONTHS.has(wordAt(tokens, skip(tokens, next, 'of')))) return null;
  // 'Ask May 2 questions'
  const isPerson = /^(?:may|april|june|jan)$/.test(wordAt(tokens, at));
  if (isPerson && isAsked(wordAt(tokens, at - 1)) && !endsAt(tokens, next)) return null;
  return withYear(tokens, next, month, day);
};

function withYear(tokens: Tokens, at: number, month: number, day: number): Read | null {
  const found = yearAt(tokens, at);
  if (found) return { to: found.to, means: exactly(found.year, month, day), day };
  return isPlace(wordAt(tokens, at)) ? null : { to: at, means: everyYear(month, day), day };
}

/** '2028', ', 2028', '-2028', "'28" */
function yearAt(tokens: Tokens, at: number): { to: number; year: number } | null {
  const number = skip(tokens, at, '. , - / de', "' ’");
  const year = tokens[number]?.value ?? 0;
  if (year >= 1900 && year < 2200) return { to: number + 1, year };
  const isShort = /['’]/.test(wordAt(tokens, number - 1)) && year > 0 && year < 100;
  return isShort ? { to: number + 1, year: 2000 + year } : null;
}
