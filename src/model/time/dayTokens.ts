// Splits a text into tokens, which the functions for dates read.

import type { TextRange } from '@/model/text/textRange';
import type { DayMeant } from './dayMeant';
import { isJoint, MONTHS } from './dayWords';
import type { FoundTime } from './foundTimes';

/** A word, a number, a sign or a whole time of day. */
type Token = TextRange & {
  /** In lower case, 'wk' as 'week'. Empty for a time. */
  readonly word: string;
  /** The value of a number with up to four digits, also with "th". */
  readonly value?: number;
  readonly isOrdinal?: boolean;
  readonly isCapitalised?: boolean;
  readonly isTime?: boolean;
};

export type Tokens = readonly Token[];

/** A phrase that ends before the token with index `to`. */
export type Read = {
  readonly to: number;
  readonly means: DayMeant;
  /** Only for dates: the day of the month. */
  readonly day?: number;
  /** Only a weekday. A later date may have the same one: 'Friday, 5 March'. */
  readonly isWeekday?: boolean;
  /** 'next week' */
  readonly isWeek?: boolean;
};

/** Reads the phrase that begins at a token. Null if there is none. */
export type Reader = (tokens: Tokens, at: number) => Read | null;

const TOKEN_RE = /[A-Za-z\d\u00c0-\u024f]+|[^ \t]/g;
const NUMBER_RE = /^(\d{1,4})(st|nd|rd|th|er)?$/;
/** '22Jan' */
const GLUED_RE = /^(\d\d?)[A-Za-z]{3}/;

/**
 * Each of the given times is one token, so that no date ever takes its hour for a day.
 *
 *     tokensOf('15th of April 10:30', times) // 15th, of, april, and the time
 */
export function tokensOf(text: string, times: readonly FoundTime[]): Tokens {
  const tokens: Token[] = [];
  const pattern = new RegExp(TOKEN_RE);
  let nextTime = 0;
  for (let match = pattern.exec(text); match; match = pattern.exec(text)) {
    const time = times[nextTime];
    if (time && match.index >= time.start) {
      tokens.push({ start: time.start, end: time.end, word: '', isTime: true });
      pattern.lastIndex = time.end;
      nextTime++;
    } else {
      const [written] = match;
      const day = GLUED_RE.exec(written)?.[1] ?? '';
      const isDate = day !== '' && MONTHS.has(written.slice(day.length).toLowerCase());
      if (isDate) tokens.push(tokenOf(day, match.index));
      const rest = isDate ? day.length : 0;
      tokens.push(tokenOf(written.slice(rest), match.index + rest));
    }
  }
  return tokens;
}

/** 'Wed wk', 'in 2 wks' */
const SHORT_WEEKS: ReadonlyMap<string, string> = new Map([
  ['wk', 'week'],
  ['wks', 'weeks'],
]);

function tokenOf(written: string, start: number): Token {
  const typed = written.toLowerCase();
  const word = SHORT_WEEKS.get(typed) ?? typed;
  const end = start + written.length;
  const [, digits, ending] = NUMBER_RE.exec(word) ?? [];
  return digits
    ? { start, end, word, value: Number(digits), isOrdinal: ending !== undefined }
    : { start, end, word, isCapitalised: written.charAt(0) !== word.charAt(0) };
}

/** The word at an index. Empty for a time, and after the end of the text. */
export const wordAt = (tokens: Tokens, at: number): string => tokens[at]?.word ?? '';

/** The day of the month for a number. Null for any other token. */
export function dayAt(tokens: Tokens, at: number): number | null {
  const value = tokens[at]?.value ?? 0;
  return value >= 1 && value <= 31 ? value : null;
}

/**
 * Skips one optional word or sign of each group, in this order, and returns the next index.
 *
 *     skip(tokens, at, ', -', 'the') // past ', the', '- the', 'the' or nothing
 */
export function skip(tokens: Tokens, at: number, ...groups: readonly string[]): number {
  let next = at;
  for (const group of groups) {
    const word = wordAt(tokens, next);
    if (word !== '' && group.split(' ').includes(word)) next++;
  }
  return next;
}

const isSign = ({ word }: Token) => !/[a-z\d\u00df-\u024f]/.test(word);

/** Whether a phrase can end here: before a sign, a time, or a word such as "and". */
export function endsAt(tokens: Tokens, at: number): boolean {
  const next = tokens[at];
  return !next || isJoint(next.word) || isSign(next);
}

/** Whether there is a time here, after at most two signs or words such as "at". */
export function isTimeNear(tokens: Tokens, at: number): boolean {
  for (const token of tokens.slice(at, at + 3)) {
    if (token.isTime) return true;
    if (token.word === '\n' || !(isJoint(token.word) || isSign(token))) return false;
  }
  return false;
}

/** Far more words than a line of a list has, so that a long paragraph is read quickly. */
const LONGEST_LINE = 40;

/** Whether there is a time on the same line, before or after this token. */
export function isTimeOnLine(tokens: Tokens, at: number): boolean {
  const isTowards = (step: 1 | -1) => {
    for (let distance = 1; distance < LONGEST_LINE; distance++) {
      const token = tokens[at + step * distance];
      if (!token || token.word === '\n') return false;
      if (token.isTime) return true;
    }
    return false;
  };
  return isTowards(-1) || isTowards(1);
}

/** "yesterday's notes" */
export const isOwner = (tokens: Tokens, at: number): boolean =>
  /['’]/.test(wordAt(tokens, at + 1)) && wordAt(tokens, at + 2) === 's';
