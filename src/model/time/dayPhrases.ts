// Finds the words that name a day: 'tomorrow', 'next Friday', 'the 22nd', '15 April 2028', 'in two weeks'.

import type { TextRange } from '@/model/text/textRange';
import {
  besideDate,
  type DayMeant,
  daysLater,
  everyMonth,
  monthsLater,
  weekendFrom,
} from './dayMeant';
import {
  dayAt,
  endsAt,
  isOwner,
  isTimeNear,
  type Read,
  type Reader,
  skip,
  type Tokens,
  tokensOf,
  wordAt,
} from './dayTokens';
import {
  COUNTS,
  isCountedWeek,
  isRange,
  leadsToDay,
  MONTHS,
  ORDINALS,
  TOMORROW,
  WEEKDAYS,
} from './dayWords';
import type { FoundTime } from './foundTimes';
import { HOLIDAY_WORDS, holidayPhrase } from './holidayPhrase';
import { phoneDaysLater, phoneWeekdayAt } from './phoneDays';
import { lastPhrase, nextPhrase, nthPhrase, weekdayPhrase } from './weekdayPhrase';
import { dateAt } from './writtenDate';

/** Words that name a day, with their range in the text. */
export type DayPhrase = TextRange & Pick<Read, 'means' | 'isWeekday' | 'isWeek'>;

const near =
  (days: number): Reader =>
  (_, at) => ({ to: at + 1, means: daysLater(days) });

/** "yesterday", but not "yesterday's notes", which are about today. */
const yesterday: Reader = (tokens, at) => (isOwner(tokens, at) ? null : near(-1)(tokens, at));

/** 'this evening', 'this weekend', 'this Friday' */
const thisPhrase: Reader = (tokens, at) => {
  const word = wordAt(tokens, at + 1);
  if (/^(?:morning|afternoon|evening)$/.test(word)) return { to: at + 2, means: daysLater(0) };
  return word === 'weekend' ? { to: at + 2, means: weekendFrom } : weekdayPhrase(tokens, at + 1);
};

/** 'Weekend' above a list, and 'at the weekend', but not 'weekend bag' */
const weekendAlone: Reader = (tokens, at) => {
  const isAt = wordAt(tokens, at - 1) === 'the' && /^(?:at|on|over)$/.test(wordAt(tokens, at - 2));
  return tokens.length === 1 || isAt ? { to: at + 1, means: weekendFrom } : null;
};

type Span = { readonly to: number; readonly later: (sign: 1 | -1) => DayMeant };

/** '3 days', 'two weeks', 'a month' */
function spanAt(tokens: Tokens, at: number): Span | null {
  const count = tokens[at]?.value ?? COUNTS.get(wordAt(tokens, at));
  if (count === undefined) return null;
  const unit = wordAt(tokens, at + 1).replace(/s$/, '');
  const days = { day: 1, week: 7, fortnight: 14 }[unit];
  if (days) return { to: at + 2, later: (sign) => daysLater(sign * count * days) };
  const months = { month: 1, year: 12 }[unit];
  return months ? { to: at + 2, later: (sign) => monthsLater(sign * count * months) } : null;
}

/** 'in two weeks', "in 3 weeks' time" */
const inSpan: Reader = (tokens, at) => {
  const span = spanAt(tokens, at + 1);
  return span && { to: skip(tokens, span.to, "' ’", 'time'), means: span.later(1) };
};

/** 'Dentist week on Wednesday', but not 'this week on Wednesday' */
const weekOn: Reader = (tokens, at) => {
  const isLater = wordAt(tokens, at + 1) === 'on' && !isCountedWeek(wordAt(tokens, at - 1));
  const day = isLater ? phraseAt(tokens, at + 2) : null;
  return day && { to: day.to, means: (written) => daysLater(7)(day.means(written)) };
};

/** 'two weeks ago', '3 days from now', "3 days' time", '3 weeks today', 'a week on Thursday' */
const spanFrom: Reader = (tokens, at) => {
  const span = spanAt(tokens, at);
  // 'Physio once a week on Wednesday'
  if (!span || /^(?:once|twice|times)$/.test(wordAt(tokens, at - 1))) return null;
  const word = wordAt(tokens, span.to);
  if (word === 'ago') return { to: span.to + 1, means: span.later(-1) };
  const time = skip(tokens, span.to, "' ’");
  if (wordAt(tokens, time) === 'time') return { to: time + 1, means: span.later(1) };
  if (!/^(?:from|on|today|tomorrow)$/.test(word)) return null;
  const start = skip(tokens, span.to, 'from on');
  if (wordAt(tokens, start) === 'now') return { to: start + 1, means: span.later(1) };
  const day = phraseAt(tokens, start);
  return day && { to: day.to, means: (written) => span.later(1)(day.means(written)) };
};

/** 'the day after tomorrow' */
const dayBeside: Reader = (tokens, at) => {
  const days = { after: 1, before: -1 }[wordAt(tokens, at + 1)];
  const day = days ? phraseAt(tokens, at + 2) : null;
  return day && { to: day.to, means: (written) => daysLater(days ?? 0)(day.means(written)) };
};

/** The 22nd, but not the 2nd floor or the 5th time. */
const dayOfMonth: Reader = (tokens, at) => {
  const day = tokens[at]?.isOrdinal ? dayAt(tokens, at) : null;
  if (!day) return null;
  const month = skip(tokens, at + 1, 'of', 'the each every');
  const isOfMonth = month > at + 1 && wordAt(tokens, month) === 'month';
  if (!isOfMonth && !endsAt(tokens, at + 1)) return null;
  return { to: isOfMonth ? month + 1 : at + 1, means: everyMonth(day) };
};

const the: Reader = (tokens, at) => dayOfMonth(tokens, at + 1) ?? phraseAt(tokens, at + 1);

const numbered: Reader = (tokens, at) => {
  const isDay =
    leadsToDay(wordAt(tokens, at - 1)) ||
    tokens[at - 1]?.isTime === true ||
    isTimeNear(tokens, at + 1);
  return (
    dateAt(tokens, at) ??
    spanFrom(tokens, at) ??
    nthPhrase(tokens, at) ??
    (isDay ? dayOfMonth(tokens, at) : null)
  );
};

/** The functions that read a phrase, by its first word. */
const READERS: ReadonlyMap<string, Reader> = new Map<string, Reader>([
  ...Array.from(COUNTS.keys(), (word) => [word, spanFrom] as const),
  ...Array.from(ORDINALS.keys(), (word) => [word, nthPhrase] as const),
  ...Array.from(WEEKDAYS.keys(), (word) => [word, weekdayPhrase] as const),
  ...Array.from(MONTHS.keys(), (word) => [word, dateAt] as const),
  ...TOMORROW.map((word) => [word, near(1)] as const),
  ['today', near(0)],
  ['tonight', near(0)],
  ['yesterday', yesterday],
  ['this', thisPhrase],
  ['next', nextPhrase],
  ['last', lastPhrase],
  ['in', inSpan],
  ['day', dayBeside],
  ['week', weekOn],
  ['weekend', weekendAlone],
  ['the', the],
  ...HOLIDAY_WORDS.map((word) => [word, holidayPhrase] as const),
]);

function phraseAt(tokens: Tokens, at: number): Read | null {
  const token = tokens[at];
  if (!token || token.isTime) return null;
  if (token.value !== undefined) return numbered(tokens, at);
  if (phoneWeekdayAt(tokens, at) !== undefined) return weekdayPhrase(tokens, at);
  const days = phoneDaysLater(tokens, at);
  if (days !== undefined) return near(days)(tokens, at);
  return READERS.get(token.word)?.(tokens, at) ?? null;
}

const LIST_RE = /^(?:,|&|and|or)$/;

/** Days before a date that share its month: 12 in '12–15 August', 5 and 12 in '5, 12 and 19 May'. */
function daysBefore(tokens: Tokens, at: number, date: Read): readonly DayPhrase[] {
  const place = wordAt(tokens, at - 2) === '.' ? at - 3 : at - 2;
  const first = tokens[place];
  const last = tokens[at - 2];
  const day = dayAt(tokens, place);
  const joint = wordAt(tokens, at - 1);
  // A comma only joins days in a list, not in 'Flat 3, 21 June'.
  const isJoined = isRange(joint) || (joint === ',' && LIST_RE.test(wordAt(tokens, at + 1)));
  if (date.day === undefined || !isJoined || !day || !first || !last) return [];
  const means = besideDate(day, date.means);
  const earlier = daysBefore(tokens, place, { to: at - 1, means, day });
  return [...earlier, { start: first.start, end: last.end, means }];
}

/** The 21 of 'Jan 19–21'. */
function dayAfter(tokens: Tokens, read: Read): Read | null {
  const { to, day: first = 31 } = read;
  const day = dayAt(tokens, to + 1) ?? 0;
  const isTail = day > first && isRange(wordAt(tokens, to)) && endsAt(tokens, to + 2);
  return isTail
    ? { to: to + 2, means: (written) => daysLater(day - first)(read.means(written)) }
    : null;
}

/**
 * All phrases that name a day, in order. Each end of a range is a phrase. `times` are the times in the text, whose
 * numbers belong to no date.
 *
 *     findDays('Lunch tomorrow or 5 May', []) // 'tomorrow' and '5 May'
 */
export function findDays(text: string, times: readonly FoundTime[]): readonly DayPhrase[] {
  const tokens = tokensOf(text, times);
  const found: DayPhrase[] = [];
  const add = (from: number, { to, means, isWeekday, isWeek }: Read) => {
    // "Friday's meeting"
    const last = isOwner(tokens, to - 1) ? to + 1 : to - 1;
    found.push({
      start: tokens[from]?.start ?? 0,
      end: tokens[last]?.end ?? 0,
      means,
      isWeekday,
      isWeek,
    });
  };
  let dateEnd = -1;
  for (let at = 0; at < tokens.length; at++) {
    const read = phraseAt(tokens, at);
    if (!read) continue;
    // '6/14-6/25' are two whole dates.
    const isFirst = tokens[at]?.value !== undefined && dateEnd !== at - 1;
    const before = isFirst ? daysBefore(tokens, at, read) : [];
    // In 'the 12th and 19th May', the 12th was already found as a day of any month.
    while (before[0] && (found.at(-1)?.end ?? 0) > before[0].start) found.pop();
    found.push(...before);
    add(at, read);
    const after = dayAfter(tokens, read);
    if (after) add(read.to + 1, after);
    at = (after ?? read).to - 1;
    if (read.day !== undefined) dateEnd = at + 1;
  }
  return found;
}
