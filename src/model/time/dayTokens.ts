// A text taken apart, as the readers of dates go through it.

import type { TextRange } from '@/model/text/textRange';
import type { DayMeant } from './dayMeant';
import { isJoint, MONTHS } from './dayWords';
import type { FoundTime } from './foundTimes';

/** A word, a number, a sign or a whole time of day. */
type Token = TextRange & {
  /** In lower case. Empty for a time. */
  readonly word: string;
  /** What a number of up to four digits says, with or without "th". */
  readonly value?: number;
  readonly isOrdinal?: boolean;
  readonly isCapitalised?: boolean;
  readonly isTime?: boolean;
};

export type Tokens = readonly Token[];

/** A phrase that ends before the token `to`. */
export type Read = {
  readonly to: number;
  readonly means: DayMeant;
  /** A date has the day of its month too. */
  readonly day?: number;
  /** No more than 'Friday', which may repeat a date further on. */
  readonly isWeekday?: boolean;
};

/** Reads the phrase that begins at a token, null when there is none. */
export type Reader = (tokens: Tokens, at: number) => Read | null;

const TOKEN_RE = /[A-Za-z\d\u00c0-\u024f]+|[^ \t]/g;
const NUMBER_RE = /^(\d{1,4})(st|nd|rd|th)?$/;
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

function tokenOf(written: string, start: number): Token {
  const word = written.toLowerCase();
  const end = start + written.length;
  const [, digits, ending] = NUMBER_RE.exec(word) ?? [];
  return digits
    ? { start, end, word, value: Number(digits), isOrdinal: ending !== undefined }
    : { start, end, word, isCapitalised: written.charAt(0) !== word.charAt(0) };
}

/** Empty for a time and beyond the text. */
export const wordAt = (tokens: Tokens, at: number): string => tokens[at]?.word ?? '';

/** The day of a month that a number names, null for any other token. */
export function dayAt(tokens: Tokens, at: number): number | null {
  const value = tokens[at]?.value ?? 0;
  return value >= 1 && value <= 31 ? value : null;
}

/**
 * Goes past words and signs that may stand there, in this order, one of each group.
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

/** Whether a phrase may end here: before a sign, a time, or a word that leads on. */
export function endsAt(tokens: Tokens, at: number): boolean {
  const next = tokens[at];
  return !next || isJoint(next.word) || isSign(next);
}

/** Whether a time stands here, after at most two signs or words such as "at". */
export function isTimeNear(tokens: Tokens, at: number): boolean {
  for (const token of tokens.slice(at, at + 3)) {
    if (token.isTime) return true;
    if (token.word === '\n' || !(isJoint(token.word) || isSign(token))) return false;
  }
  return false;
}

/** "yesterday's notes" */
export const isOwner = (tokens: Tokens, at: number): boolean =>
  /['’]/.test(wordAt(tokens, at + 1)) && wordAt(tokens, at + 2) === 's';
