import { writesAllHours } from './clockTime';
import { everyYear, exactly } from './dayMeant';
import { endsAt, isTimeNear, isTimeOnLine, type Read, type Tokens, wordAt } from './dayTokens';
import { isNumbered, leadsToDate, MONTHS, WEEKDAYS } from './dayWords';
import { phoneDate, phoneWritesDots } from './dottedTimes';
import { phoneWeekdayAt } from './phoneDays';

/** The numbers of a date as typed, up to the token with index `to`. */
type Figures = {
  readonly a: number;
  readonly b: number;
  readonly sign: string;
  readonly from: number;
  readonly to: number;
};

/**
 * Reads a date in digits: '15/4', '15.4.', '22-01-2027', '2027-01-22'. Without a year it may also be a fraction, a
 * score or a size: then something beside it must show that it is a date.
 */
export function numericDate(tokens: Tokens, at: number): Read | null {
  const a = tokens[at]?.value;
  const b = tokens[at + 2]?.value;
  const sign = wordAt(tokens, at + 1);
  if (a === undefined || b === undefined || !/^[/.-]$/.test(sign)) return null;
  if (!areJoined(tokens, at, at + 2) || isPartOfNumber(tokens, at)) return null;
  const isLonger = wordAt(tokens, at + 3) === sign && areJoined(tokens, at, at + 3);
  const third = isLonger && areJoined(tokens, at + 3, at + 4) ? tokens[at + 4] : undefined;
  if (third?.value !== undefined) {
    const isShort = third.end - third.start === 2;
    const figures = { a, b, sign, from: at, to: at + 5 };
    return withThird(tokens, figures, third.value, isShort);
  }
  // '15.4.' ends with a dot.
  const isDotted = isLonger && sign === '.';
  const figures = { a, b, sign, from: at, to: at + (isDotted ? 4 : 3) };
  // '12/13 March' are two days.
  if (MONTHS.has(wordAt(tokens, figures.to))) return null;
  const isDate =
    isNamed(tokens, figures) ||
    looksLikeDate(tokens, figures, isDotted) ||
    beginsTimedLine(tokens, figures, isDotted);
  return isDate ? inPhoneOrder(figures) : null;
}

function withThird(tokens: Tokens, figures: Figures, c: number, isShort: boolean): Read | null {
  const { a, b, sign, to } = figures;
  // '2027-01-22', but not the version 2026.12.1
  if (a >= 1900) return sign === '.' ? null : read(to, b, c, a);
  if (!isShort) return c >= 1900 ? inPhoneOrder(figures, c) : null;
  // '12-04-77' may be a bank's sort code.
  const isYear = sign === '/' || sign === phoneDate().sign || isNamed(tokens, figures);
  return isYear ? inPhoneOrder(figures, 2000 + c) : null;
}

function areJoined(tokens: Tokens, from: number, to: number): boolean {
  for (let at = from; at < to; at++) if (tokens[at]?.end !== tokens[at + 1]?.start) return false;
  return true;
}

/** '£12.30', '192.168.1.12', 'no. 12/03/27', 'version 2.10' */
function isPartOfNumber(tokens: Tokens, at: number): boolean {
  const before = wordAt(tokens, at - 1);
  const isTouched = at > 0 && areJoined(tokens, at - 1, at);
  if (isTouched && /[.,/:#£$€+]/.test(before)) return true;
  return isNumbered(/^[.:#]$/.test(before) ? wordAt(tokens, at - 2) : before);
}

/**
 * Whether a weekday, a time or a word such as "by" is beside it, or nothing else on its line. A time further away
 * counts in '3/4 with Rex, 10:00', but not in '3/4 cup at 10:00'. 'Fri 9-11' are hours if the phone writes dates with
 * another sign.
 */
function isNamed(tokens: Tokens, { from, to, sign }: Figures): boolean {
  const before = wordAt(tokens, from - 1);
  const last = /^[,.(–-]$/.test(before) ? from - 2 : from - 1;
  // 'Fri 12.06.'
  const isClosed = sign === '.' && wordAt(tokens, to - 1) === '.';
  const isAlone = (from === 0 || before === '\n') && /^[\n:]?$/.test(wordAt(tokens, to));
  return (
    isAlone ||
    isTimeNear(tokens, to) ||
    tokens[last]?.isTime === true ||
    (WEEKDAYS.has(wordAt(tokens, last)) &&
      (sign === '/' || phoneDate().sign === sign || isClosed)) ||
    (phoneWeekdayAt(tokens, last) !== undefined && (sign === '/' || isClosed)) ||
    ((leadsToDate(before) || (sign === '/' && tokens.some(({ isTime }) => isTime))) &&
      endsAt(tokens, to))
  );
}

/**
 * '8/1' and '4/15' aren't fractions or marks, but '3/4' and '7/10' may be. Tools come in sixteenths, and '24/7' means
 * always.
 */
function looksLikeDate(tokens: Tokens, { a, b, sign, from, to }: Figures, isDotted: boolean) {
  if (isDotted) return phoneDate().sign === '.';
  const isAmongNumbers = [from - 1, to].some((at) => tokens[at]?.value !== undefined);
  if (sign !== '/' || isAmongNumbers || (a === 24 && b === 7)) return false;
  return a > b || (b > 12 && b !== 16);
}

/**
 * Whether a line begins with a date, and has its time further on: '12.6. Dentist 9:30', '03/07 Train 7:40'. But not '3/4
 * cup at 10:00', and '09-12 Workshop, lunch 12:30' only where dates have such a dash.
 */
function beginsTimedLine(tokens: Tokens, { sign, from, to }: Figures, isDotted: boolean): boolean {
  const isFirst = from === 0 || wordAt(tokens, from - 1) === '\n';
  if (!isFirst || !isTimeOnLine(tokens, to - 1)) return false;
  const isPadded = [from, from + 2].every((at) => wordAt(tokens, at).length === 2);
  if (isDotted || !isPadded) return isDotted;
  return sign === '.'
    ? writesAllHours() && !phoneWritesDots()
    : sign === '/' || sign === phoneDate().sign;
}

/** Day and month in the phone's order, or in the only one that gives a valid date. */
function inPhoneOrder({ a, b, sign, to }: Figures, year?: number): Read | null {
  const { isMonthFirst, sign: phoneSign } = phoneDate();
  const monthFirst = read(to, a, b, year);
  const dayFirst = read(to, b, a, year);
  // Dates with dots begin with the day, even if the phone's own begin with the month.
  const found = isMonthFirst && (sign !== '.' || phoneSign === '.') ? monthFirst : dayFirst;
  return found ?? (sign === '/' || year !== undefined ? (monthFirst ?? dayFirst) : null);
}

function read(to: number, month: number, day: number, year?: number): Read | null {
  if (month < 1 || month > 12 || day < 1 || day > 31) return null;
  const means = year === undefined ? everyYear(month - 1, day) : exactly(year, month - 1, day);
  return { to, means, day };
}
