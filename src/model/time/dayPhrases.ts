// Finds the words that name a day: 'tomorrow', 'next Friday', 'Fri 22nd', '15 April 2028', '15/4'.

import type { TextRange } from '@/model/text/textRange';
import { wordSet } from '@/model/text/wordPattern';
import { readDayKey } from './dayKey';
import {
  type DayMeant,
  daysLater,
  everyMonth,
  everyYear,
  exactly,
  lastWeekday,
  monthsLater,
  nextWeekday,
  nthWeekday,
  weekdayFrom,
  weekdayOfNextWeek,
  weekdayOrDate,
} from './dayMeant';
import { dayAt, endsAt, isTimeNear, past, type Token, tokensOf, wordAt } from './dayTokens';
import {
  COUNTS,
  isAfterVerb,
  isPerson,
  isPlace,
  isPronoun,
  isThing,
  leadsToDay,
  MONTHS,
  ORDINALS,
  WEEKDAYS,
} from './dayWords';
import type { FoundTime } from './foundTimes';
import { numericDate } from './numericDate';

/** Words that name a day, with their place in the text. */
export type DayPhrase = TextRange & { readonly means: DayMeant };

type Tokens = readonly Token[];
/** What was read up to and without the token `to`; a date has the `day` of its month. */
type Read = { readonly to: number; readonly means: DayMeant; readonly day?: number };
type Reader = (tokens: Tokens, at: number) => Read | null;

// ── 15 April, April 15th

/** A year, after a comma or not: '2028', "'28" */
function yearAt(tokens: Tokens, at: number): { to: number; year: number } | null {
  const from = past(tokens, at, ',');
  const year = tokens[from]?.value ?? 0;
  if (year >= 1900 && year < 2200) return { to: from + 1, year };
  const short = /['’]/.test(wordAt(tokens, at) ?? '') ? tokens[at + 1]?.value : undefined;
  return short !== undefined && short < 100 ? { to: at + 2, year: 2000 + short } : null;
}

function dated(tokens: Tokens, at: number, month: number, day: number): Read | null {
  const found = yearAt(tokens, at);
  if (found) return { to: found.to, means: exactly(found.year, month, day), day };
  return isPlace(wordAt(tokens, at) ?? '') ? null : { to: at, means: everyYear(month, day), day };
}

const dayFirst: Reader = (tokens, at) => {
  const day = dayAt(tokens, at);
  const monthAt = past(tokens, past(tokens, at + 1, '.', '-', '/'), 'of');
  const month = MONTHS.get(wordAt(tokens, monthAt) ?? '');
  if (!day || month === undefined) return null;
  const next = past(tokens, monthAt + 1, '.', '-', '/');
  // 'Dinner for 4 March 5th'
  if (tokens[next]?.isOrdinal && !isPlace(wordAt(tokens, next + 1) ?? '')) return null;
  // 'Windows 11 may restart'
  const isVerb = wordAt(tokens, monthAt) === 'may' && !tokens[monthAt]?.isCapitalised;
  return isVerb && !endsAt(tokens, next) && !yearAt(tokens, next)
    ? null
    : dated(tokens, tokens[next]?.value ? next : monthAt + 1, month, day);
};

const monthFirst: Reader = (tokens, at) => {
  const name = tokens[at];
  const month = MONTHS.get(name?.word ?? '');
  const dayPlace = past(tokens, past(tokens, at + 1, '.', '-'), 'the');
  const day = dayAt(tokens, dayPlace);
  if (month === undefined || !day || (name?.word === 'may' && !name.isCapitalised)) return null;
  const next = dayPlace + 1;
  // 'Lunch with May 5 June', and 'Ask May 2 questions'
  if (MONTHS.has(wordAt(tokens, past(tokens, next, 'of')) ?? '')) return null;
  if (isPerson(wordAt(tokens, at - 1) ?? '') && !endsAt(tokens, next)) return null;
  return dated(tokens, next, month, day);
};

const anyDate: Reader = (tokens, at) =>
  tokens[at]?.value === undefined
    ? monthFirst(tokens, at)
    : (dayFirst(tokens, at) ?? numericDate(tokens, at));

// ── Friday, Fri 22nd, next Friday, Friday week

/** Short names are words too: 'Sat nav', 'the sun', 'we sat'. */
function isWeekday(tokens: Tokens, at: number): boolean {
  const { word = '', isCapitalised } = tokens[at] ?? {};
  const isDomain = wordAt(tokens, at + 1) === '.' && tokens[at + 2]?.start === tokens[at + 1]?.end;
  if (!WEEKDAYS.has(word) || isDomain) return false;
  if (!['mon', 'wed', 'sat', 'sun'].includes(word)) return true;
  const [before = '', next = ''] = [wordAt(tokens, at - 1), wordAt(tokens, at + 1)];
  if (before === 'the' || isPronoun(before) || isThing(next)) return false;
  if (isCapitalised) return /[a-z\d]/.test(before) || !isAfterVerb(next);
  return (
    leadsToDay(before) ||
    isTimeNear(tokens, at + 1) ||
    dayAt(tokens, at + 1) !== null ||
    (tokens[at - 1]?.isTime === true && endsAt(tokens, at + 1))
  );
}

const weekday: Reader = (tokens, at) => {
  if (!isWeekday(tokens, at)) return null;
  const name = WEEKDAYS.get(wordAt(tokens, at) ?? '') ?? 0;
  const dot = past(tokens, at + 1, '.');
  const next = past(tokens, past(tokens, past(tokens, dot, ',', '-', '(', ':'), 'on'), 'the');
  // The weekday only repeats the date.
  const date = anyDate(tokens, next);
  if (date) return date;
  const day = dayAt(tokens, next);
  const number = tokens[next];
  if (day && number?.isOrdinal && !isPlace(wordAt(tokens, next + 1) ?? ''))
    return { to: next + 1, means: everyMonth(day, name) };
  if (day && next === dot && endsAt(tokens, next + 1) && wordAt(tokens, next + 1) !== '-')
    return { to: next + 1, means: weekdayOrDate(name, day) };
  const after = wordAt(tokens, dot);
  if (after === 'week' || after === 'fortnight') {
    const weeks = after === 'week' ? 7 : 14;
    return { to: dot + 1, means: (written) => daysLater(weeks)(weekdayFrom(name)(written)) };
  }
  if (after === 'next' && wordAt(tokens, dot + 1) === 'week')
    return { to: dot + 2, means: weekdayOfNextWeek(name) };
  return { to: at + 1, means: weekdayFrom(name) };
};

/** 'next Friday', 'next week Friday' */
const next: Reader = (tokens, at) => {
  const isWeek = wordAt(tokens, at + 1) === 'week';
  const day = past(tokens, at + (isWeek ? 2 : 1), 'on');
  const read = weekday(tokens, day);
  if (!read) return isWeek ? { to: at + 2, means: daysLater(7) } : null;
  const name = WEEKDAYS.get(wordAt(tokens, day) ?? '') ?? 0;
  if (read.to > day + 1) return read;
  return { to: read.to, means: isWeek ? weekdayOfNextWeek(name) : nextWeekday(name) };
};

/** 'last Friday', but 'last Friday of the month' */
const last: Reader = (tokens, at) => {
  const word = wordAt(tokens, at + 1);
  if (isOwner(tokens, at + 1)) return null;
  if (word === 'night') return { to: at + 2, means: daysLater(-1) };
  if (word === 'week') return { to: at + 2, means: daysLater(-7) };
  const name = WEEKDAYS.get(word ?? '');
  return nth(tokens, at) ?? (name === undefined ? null : { to: at + 2, means: lastWeekday(name) });
};

const nth: Reader = (tokens, at) => {
  const count = ORDINALS.get(wordAt(tokens, at) ?? '') ?? tokens[at]?.value ?? 0;
  const name = WEEKDAYS.get(wordAt(tokens, at + 1) ?? '');
  const of = past(tokens, at + 2, 'of', 'in');
  if (name === undefined || of === at + 2) return null;
  const month = past(tokens, of, 'the', 'each', 'every');
  if (wordAt(tokens, month) === 'month') return { to: month + 1, means: nthWeekday(count, name) };
  const named = MONTHS.get(wordAt(tokens, month) ?? '');
  return named === undefined ? null : { to: month + 1, means: nthWeekday(count, name, named) };
};

// ── today, in 3 days, two weeks ago

/** "yesterday's notes" and "last week's photos" are things, no days. */
const isOwner = (tokens: Tokens, at: number) =>
  /['’]/.test(wordAt(tokens, at + 1) ?? '') && wordAt(tokens, at + 2) === 's';

const near =
  (days: number): Reader =>
  (tokens, at) =>
    days < 0 && isOwner(tokens, at) ? null : { to: at + 1, means: daysLater(days) };

/** 'this evening' */
const thisHalf: Reader = (tokens, at) =>
  ['morning', 'afternoon', 'evening'].includes(wordAt(tokens, at + 1) ?? '')
    ? { to: at + 2, means: daysLater(0) }
    : weekday(tokens, at + 1);

function spanAt(
  tokens: Tokens,
  at: number,
): { to: number; later: (sign: 1 | -1) => DayMeant } | null {
  const count = tokens[at]?.value ?? COUNTS.get(wordAt(tokens, at) ?? '');
  const unit = wordAt(tokens, at + 1)?.replace(/s$/, '');
  if (count === undefined || !unit) return null;
  const days = { day: 1, week: 7, fortnight: 14 }[unit];
  if (days) return { to: at + 2, later: (sign) => daysLater(sign * count * days) };
  const months = { month: 1, year: 12 }[unit];
  return months ? { to: at + 2, later: (sign) => monthsLater(sign * count * months) } : null;
}

/** 'in two weeks', "in 3 weeks' time" */
const inSpan: Reader = (tokens, at) => {
  const span = spanAt(tokens, at + 1);
  if (!span) return null;
  const time = past(tokens, span.to, "'", '’');
  return { to: past(tokens, time, 'time'), means: span.later(1) };
};

/** 'two weeks ago', '3 weeks today', 'a week on Thursday' */
const spanFrom: Reader = (tokens, at) => {
  const span = spanAt(tokens, at);
  if (!span) return null;
  const word = wordAt(tokens, span.to);
  if (word === 'ago') return { to: span.to + 1, means: span.later(-1) };
  if (word !== 'from' && word !== 'on' && word !== 'today' && word !== 'tomorrow') return null;
  const start = past(tokens, span.to, 'from', 'on');
  if (wordAt(tokens, start) === 'now') return { to: start + 1, means: span.later(1) };
  const day = phraseAt(tokens, start);
  return day && { to: day.to, means: (written) => span.later(1)(day.means(written)) };
};

/** 'the day after tomorrow' */
const dayBeside: Reader = (tokens, at) => {
  const side = { after: 1, before: -1 }[wordAt(tokens, at + 1) ?? ''];
  const day = side && phraseAt(tokens, at + 2);
  return day ? { to: day.to, means: (written) => daysLater(side)(day.means(written)) } : null;
};

// ── the 22nd

const dayOfMonth: Reader = (tokens, at) => {
  const day = tokens[at]?.isOrdinal ? dayAt(tokens, at) : null;
  if (!day) return null;
  const word = wordAt(tokens, at + 1);
  if (word === 'of') {
    const month = past(tokens, at + 2, 'the', 'each', 'every');
    return wordAt(tokens, month) === 'month' ? { to: month + 1, means: everyMonth(day) } : null;
  }
  return endsAt(tokens, at + 1) ? { to: at + 1, means: everyMonth(day) } : null;
};

const the: Reader = (tokens, at) =>
  anyDate(tokens, at + 1) ?? dayOfMonth(tokens, at + 1) ?? phraseAt(tokens, at + 1);

const numbered: Reader = (tokens, at) =>
  anyDate(tokens, at) ??
  spanFrom(tokens, at) ??
  (tokens[at]?.isOrdinal ? nth(tokens, at) : null) ??
  (leadsToDay(wordAt(tokens, at - 1) ?? '') || isTimeNear(tokens, at + 1)
    ? dayOfMonth(tokens, at)
    : null);

const READERS: ReadonlyMap<string, Reader> = new Map<string, Reader>([
  ...['today', 'tonight'].map((word) => [word, near(0)] as const),
  // Few words are written wrong so often, and a reminder would come a day early.
  ...['tomorrow', 'tommorow', 'tommorrow', 'tomorow', 'tmrw', 'tmw', 'tmr'].map(
    (word) => [word, near(1)] as const,
  ),
  ['yesterday', near(-1)],
  ...[...WEEKDAYS.keys()].map((word) => [word, weekday] as const),
  ...[...MONTHS.keys()].map((word) => [word, monthFirst] as const),
  ...[...COUNTS.keys()].map((word) => [word, spanFrom] as const),
  ...[...ORDINALS.keys()].map((word) => [word, nth] as const),
  ['this', thisHalf],
  ['next', next],
  ['last', last],
  ['in', inSpan],
  ['day', dayBeside],
  ['the', the],
]);

function phraseAt(tokens: Tokens, at: number): Read | null {
  const token = tokens[at];
  if (!token || token.isTime) return null;
  const read = token.value === undefined ? READERS.get(token.word) : numbered;
  return read?.(tokens, at) ?? null;
}

// ── 12–15 August, Jan 19–21

const isRange = wordSet('-, –, —, /, &, to, and, or, until, till');

const inSameMonth =
  (means: DayMeant, day: number): DayMeant =>
  (written) => {
    const [year, month, other] = readDayKey(means(written));
    return exactly(year, day > other ? month - 1 : month, day)(written);
  };

/** The 12 of '12–15 August' has no month of its own. */
function dayBefore(tokens: Tokens, at: number, { means, day }: Read): DayPhrase | null {
  const head = wordAt(tokens, at - 2) === '.' ? at - 3 : at - 2;
  const from = dayAt(tokens, head);
  const last = tokens[at - 2];
  if (day === undefined || !from || !last || !isRange(wordAt(tokens, at - 1) ?? '')) return null;
  return { start: tokens[head]?.start ?? 0, end: last.end, means: inSameMonth(means, from) };
}

/** Nor has the 21 of 'Jan 19–21'. */
function dayAfter(tokens: Tokens, { to, means, day = 31 }: Read): Read | null {
  const until = dayAt(tokens, to + 1);
  const isDay = until && until > day && isRange(wordAt(tokens, to) ?? '') && endsAt(tokens, to + 2);
  if (!isDay) return null;
  return {
    to: to + 2,
    means: (written) => daysLater(until - day)(means(written)),
  };
}

/**
 * Every phrase that names a day, in order. The times of the text tell which numbers are none of a date.
 *
 *     findDays('Lunch tomorrow or 5 May', []) // 'tomorrow' and '5 May'
 */
export function findDays(text: string, times: readonly FoundTime[]): readonly DayPhrase[] {
  const tokens = tokensOf(text, times);
  const found: DayPhrase[] = [];
  const add = (from: number, { to, means }: Read) => {
    // "Friday's meeting"
    const last = isOwner(tokens, to - 1) ? to + 1 : to - 1;
    found.push({ start: tokens[from]?.start ?? 0, end: tokens[last]?.end ?? 0, means });
  };
  for (let at = 0; at < tokens.length; ) {
    const read = phraseAt(tokens, at);
    if (!read) {
      at++;
      continue;
    }
    const before = tokens[at]?.value === undefined ? null : dayBefore(tokens, at, read);
    if (before) found.push(before);
    add(at, read);
    at = read.to;
    const after = dayAfter(tokens, read);
    if (after) {
      add(at + 1, after);
      at = after.to;
    }
  }
  return found;
}
