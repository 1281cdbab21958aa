import type { TextRange } from '@/model/text/textRange';
import { isJoint, MONTHS } from './dayWords';
import type { FoundTime } from './foundTimes';

/** A word, a number, a sign or a whole time of day, as the readers of dates see a text. */
export type Token = TextRange & {
  /** In lower case. Empty for a time. */
  readonly word: string;
  /** What a short number says, with or without "th". */
  readonly value?: number;
  readonly isOrdinal?: boolean;
  readonly isCapitalised?: boolean;
  readonly isTime?: boolean;
};

const TOKEN_RE = /[A-Za-z\d\u00c0-\u024f]+|[^ \t]/g;
/** '22Jan' */
const GLUED_RE = /^(\d\d?)[A-Za-z]{3}/;
const NUMBER_RE = /^(\d{1,4})(st|nd|rd|th)?$/;

/**
 * Takes a text apart. Each of the given times is one piece, so that no date ever takes its hour for a day.
 *
 *     tokensOf('15th of April 10:30', times) // 15th, of, april, and the time
 */
export function tokensOf(text: string, times: readonly FoundTime[]): readonly Token[] {
  const tokens: Token[] = [];
  const pattern = new RegExp(TOKEN_RE);
  let nextTime = 0;
  for (let match = pattern.exec(text); match; match = pattern.exec(text)) {
    const start = match.index;
    const time = times[nextTime];
    if (time && start >= time.start) {
      tokens.push({ start: time.start, end: time.end, word: '', isTime: true });
      pattern.lastIndex = time.end;
      nextTime++;
    } else {
      const [written] = match;
      const [, day = ''] = GLUED_RE.exec(written) ?? [];
      const isDate = day !== '' && MONTHS.has(written.slice(day.length).toLowerCase());
      if (isDate) tokens.push(tokenOf(day, start));
      tokens.push(
        isDate ? tokenOf(written.slice(day.length), start + day.length) : tokenOf(written, start),
      );
    }
  }
  return tokens;
}

function tokenOf(written: string, start: number): Token {
  const end = start + written.length;
  const word = written.toLowerCase();
  const first = written.charAt(0);
  if (first >= '0' && first <= '9') {
    const [, digits, ending] = NUMBER_RE.exec(word) ?? [];
    if (!digits) return { start, end, word };
    return { start, end, word, value: Number(digits), isOrdinal: ending !== undefined };
  }
  return { start, end, word, isCapitalised: first !== word.charAt(0) };
}

type Tokens = readonly Token[];

export const wordAt = (tokens: Tokens, at: number): string | undefined => tokens[at]?.word;

/** The day of a month that a number names, null for any other token. */
export function dayAt(tokens: Tokens, at: number): number | null {
  const value = tokens[at]?.value ?? 0;
  return value >= 1 && value <= 31 ? value : null;
}

/** Past a word or sign, if one of these stands there. */
export const past = (tokens: Tokens, at: number, ...words: string[]): number =>
  words.includes(wordAt(tokens, at) ?? '') ? at + 1 : at;

const isSign = ({ word }: Token) => !/[a-z\d\u00df-\u024f]/.test(word);

/** Whether a phrase may end here: before a sign, a time, or a word that leads on. */
export function endsAt(tokens: Tokens, at: number): boolean {
  const next = tokens[at];
  return !next || isJoint(next.word) || isSign(next);
}

/** Whether a time stands here, with at most a sign and an "at" before it. */
export function isTimeNear(tokens: Tokens, at: number): boolean {
  for (const token of tokens.slice(at, at + 3)) {
    if (token.isTime) return true;
    if (token.word === '\n' || !(isJoint(token.word) || isSign(token))) return false;
  }
  return false;
}
