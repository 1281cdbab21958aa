import { wordSet } from '@/model/text/wordPattern';
import { type DayMeant, everyYear, exactly } from './dayMeant';
import { endsAt, isTimeNear, type Token, wordAt } from './dayTokens';
import { isNumbered, MONTHS, WEEKDAYS } from './dayWords';
import { phoneDate } from './dottedTimes';

type Read = { readonly to: number; readonly means: DayMeant; readonly day: number };

const leadsToDate = wordSet('on, by, until, till, before, since, due, from, for');

/**
 * Reads a date in figures: '15/4', '15.4.', '22-01-2027', '2027-01-22'. Without its year it may as well be a
 * fraction, a score or a size: then something beside it must tell that it is a day.
 */
export function numericDate(tokens: readonly Token[], at: number): Read | null {
  const [first, sign, second] = tokens.slice(at, at + 3);
  if (first?.value === undefined || second?.value === undefined || !sign) return null;
  if (!['/', '.', '-'].includes(sign.word) || !areJoined(tokens, at, at + 2)) return null;
  if (isPartOfNumber(tokens, at)) return null;

  const third = tokens[at + 4];
  const hasThird = wordAt(tokens, at + 3) === sign.word && areJoined(tokens, at, at + 4);
  if (hasThird && third?.value !== undefined) {
    if (areJoined(tokens, at + 4, at + 6) && tokens[at + 6]?.value !== undefined) return null;
    const to = at + 5;
    const [a, b, c] = [first.value, second.value, third.value];
    if (a >= 1900) return sign.word === '.' ? null : read(to, b, c, a);
    const isShort = third.end - third.start === 2;
    const isYear = isShort
      ? sign.word === '/' || sign.word === phoneDate().sign || isNamed(tokens, at, to)
      : c >= 1900;
    return isYear ? inOrder(to, sign.word, a, b, isShort ? 2000 + c : c) : null;
  }

  // '15.4.' may end with a dot, and the sentence too.
  const isDotted =
    sign.word === '.' && wordAt(tokens, at + 3) === '.' && areJoined(tokens, at, at + 3);
  const to = at + (isDotted ? 4 : 3);
  if (MONTHS.has(wordAt(tokens, to) ?? '')) return null;
  const found = inOrder(to, sign.word, first.value, second.value);
  return found && (isNamed(tokens, at, to) || looksLikeDate(tokens, at, to, isDotted))
    ? found
    : null;
}

const areJoined = (tokens: readonly Token[], from: number, to: number) => {
  for (let at = from; at < to; at++) if (tokens[at]?.end !== tokens[at + 1]?.start) return false;
  return true;
};

/** '£12.30', '192.168.1.12', 'no. 12/03/27', 'version 2.10' */
function isPartOfNumber(tokens: readonly Token[], at: number): boolean {
  const before = tokens[at - 1];
  if (!before) return false;
  if (before.end === tokens[at]?.start && /[.,/:#£$€+]/.test(before.word)) return true;
  const isSign = /^[.:#]$/.test(before.word);
  return isNumbered(isSign ? (wordAt(tokens, at - 2) ?? '') : before.word);
}

/** A weekday, a time or a word such as "by" stands beside it, or nothing else on the line. */
function isNamed(tokens: readonly Token[], at: number, to: number): boolean {
  const [before = '\n', beforeThat = ''] = [wordAt(tokens, at - 1), wordAt(tokens, at - 2)];
  const [last, next = '\n'] = [tokens[at - 1], wordAt(tokens, to)];
  return (
    isTimeNear(tokens, to) ||
    last?.isTime === true ||
    (/^[,–-]$/.test(before) && tokens[at - 2]?.isTime === true) ||
    WEEKDAYS.has(/^[,.(]$/.test(before) ? beforeThat : before) ||
    (leadsToDate(before) && endsAt(tokens, to)) ||
    (before === '\n' && /^[\n:]$/.test(next))
  );
}

function looksLikeDate(tokens: readonly Token[], at: number, to: number, isDotted: boolean) {
  const [a = 0, sign, b = 0] = [tokens[at]?.value, wordAt(tokens, at + 1), tokens[at + 2]?.value];
  if (!endsAt(tokens, to)) return false;
  // '24/7' is no day in July.
  if (sign === '/') return Math.max(a, b) > 12 && !(a === 24 && b === 7);
  return isDotted && phoneDate().sign === '.';
}

/** The two in the phone's order, or in the only one that makes a date. */
function inOrder(to: number, sign: string, a: number, b: number, year?: number): Read | null {
  const isMonthFirst = phoneDate().isMonthFirst && sign !== '.';
  const found = isMonthFirst ? read(to, a, b, year) : read(to, b, a, year);
  if (found || (sign !== '/' && year === undefined)) return found;
  return isMonthFirst ? read(to, b, a, year) : read(to, a, b, year);
}

function read(to: number, month: number, day: number, year?: number): Read | null {
  if (month < 1 || month > 12 || day < 1 || day > 31) return null;
  const means = year === undefined ? everyYear(month - 1, day) : exactly(year, month - 1, day);
  return { to, means, day };
}
