import { phoneSpeaks } from '@/model/text/phoneLocale';
import {
  besideDate,
  type DayMeant,
  daysLater,
  everyMonth,
  lastWeekday,
  nextWeekday,
  nthWeekday,
  weekdayFrom,
  weekdayOfNextWeek,
  weekdayOrDate,
} from './dayMeant';
import {
  dayAt,
  endsAt,
  isOwner,
  isTimeNear,
  isTimeOnLine,
  type Reader,
  skip,
  type Tokens,
  wordAt,
} from './dayTokens';
import {
  isAfterVerb,
  isPastVerb,
  isPlace,
  isPronoun,
  isRange,
  isThing,
  leadsToDay,
  MONTHS,
  ORDINALS,
  WEEKDAYS,
} from './dayWords';
import { phoneWeekdayAt } from './phoneDays';
import { dateAt } from './writtenDate';

const weekdayAt = (tokens: Tokens, at: number) =>
  WEEKDAYS.get(wordAt(tokens, at)) ?? phoneWeekdayAt(tokens, at);

const isWordToo = (word: string) => /^(?:mon|wed|sat|sun)$/.test(word);

/** Part of something else: 'monday.com', 'Sun😀' */
function isGlued(tokens: Tokens, at: number): boolean {
  const [day, sign, after] = tokens.slice(at, at + 3);
  if (!day || !sign || sign.start > day.end) return false;
  return sign.word === '.' ? after?.start === sign.end : /[\u2600-\uffff]/.test(sign.word);
}

/** 'Sat nav', 'the sun' and 'we sat' aren't days. */
function isWeekday(tokens: Tokens, at: number): boolean {
  if (isGlued(tokens, at)) return false;
  if (!isWordToo(wordAt(tokens, at))) return true;
  const before = wordAt(tokens, at - 1);
  const next = wordAt(tokens, at + 1);
  if (before === 'the' || isPronoun(before) || isThing(next)) return false;
  if (before === 'in' && wordAt(tokens, at) === 'sun') return false;
  // Within a sentence, only the capital letter shows that it is a day.
  if (tokens[at]?.isCapitalised) return /[a-z\d]/.test(before) || !isAfterVerb(next);
  const isAfterTime = tokens[at - 1]?.isTime === true && endsAt(tokens, at + 1);
  // 'sat' above a list
  const isAlone = /^\n?$/.test(before) && /^[\n:]?$/.test(next);
  return (
    isAlone ||
    isAfterTime ||
    leadsToDay(before) ||
    isTimeNear(tokens, at + 1) ||
    dayAt(tokens, at + 1) !== null ||
    (isTimeOnLine(tokens, at) && !isOtherWord(tokens, at))
  );
}

/** 'Jo sat with Ben 3pm', and the French 'mon'. But 'haircut wed with Jo 3pm' is on Wednesday. */
function isOtherWord(tokens: Tokens, at: number): boolean {
  const word = wordAt(tokens, at);
  if (word === 'mon') return phoneSpeaks('fr');
  return word !== 'wed' && isAfterVerb(wordAt(tokens, at + 1));
}

/** The last Friday, and not the next one: 'Went to the dentist on Friday', 'no heating since Friday' */
function isTold(tokens: Tokens, at: number): boolean {
  const verb = isPronoun(wordAt(tokens, 0)) ? 1 : 0;
  const word = wordAt(tokens, verb);
  const next = wordAt(tokens, verb + 1);
  const isPast = word === 'had' ? !/^(?:to|better)$/.test(next) : isPastVerb(word);
  return isPast || wordAt(tokens, at - 1) === 'since';
}

/** 'Sat 16 football' may be a date, 'Sat 6 eggs' isn't. */
const COUNTED_RE = /^(?:.*s|people|children|km|kg|x)$/;

/** 'Lunch Fri 12.40', 'Mo 7,5' */
const isDecimal = (tokens: Tokens, at: number) =>
  /^[.,]$/.test(wordAt(tokens, at)) &&
  /^\d/.test(wordAt(tokens, at + 1)) &&
  tokens[at + 1]?.start === tokens[at]?.end;

const weeksAfter =
  (weeks: number, day: DayMeant): DayMeant =>
  (written) =>
    daysLater(7 * weeks)(day(written));

const datedAt: Reader = (tokens, at) => weekdayPhrase(tokens, at) ?? dateAt(tokens, at);

/** 'Friday', 'Fri 22 January', 'Friday the 22nd', 'Friday week' */
export const weekdayPhrase: Reader = (tokens, at) => {
  const weekday = weekdayAt(tokens, at);
  if (weekday === undefined || !isWeekday(tokens, at)) return null;
  const next = skip(tokens, at + 1, '.');
  // With a date after it, the weekday is part of that date.
  const number = skip(tokens, next, ', - ( :', 'on', 'the');
  const date = dateAt(tokens, number);
  if (date) return date;

  const day = dayAt(tokens, number);
  const after = number + 1;
  if (day && tokens[number]?.isOrdinal && !isPlace(wordAt(tokens, after)))
    return { to: after, means: everyMonth(day, weekday) };
  // 'Fri 5 - Sun 7 March'
  const other = day && isRange(wordAt(tokens, after)) ? datedAt(tokens, after + 1) : null;
  if (day && other?.day) return { to: after, means: besideDate(day, other.means) };
  // 'Party Fri 7 for 7:30'
  const isHour = wordAt(tokens, after) === 'for' && tokens[after + 1]?.isTime === true;
  const mayEnd =
    !isHour &&
    !isDecimal(tokens, after) &&
    (endsAt(tokens, after) || !COUNTED_RE.test(wordAt(tokens, after)));
  if (day && number === next && mayEnd && wordAt(tokens, after) !== '-')
    return { to: after, means: weekdayOrDate(weekday, day) };

  const means = isTold(tokens, at) ? lastWeekday(weekday) : weekdayFrom(weekday);
  const word = wordAt(tokens, next);
  if (word === 'week') return { to: next + 1, means: weeksAfter(1, means) };
  if (word === 'fortnight') return { to: next + 1, means: weeksAfter(2, means) };
  const isNextWeek = word === 'next' && wordAt(tokens, next + 1) === 'week';
  return isNextWeek
    ? { to: next + 2, means: weekdayOfNextWeek(weekday) }
    : { to: at + 1, means, isWeekday: true };
};

/** 'next Friday', 'next weekend', 'next week', 'next week Friday' */
export const nextPhrase: Reader = (tokens, at) => {
  if (wordAt(tokens, at + 1) === 'weekend') return { to: at + 2, means: nextWeekday(6) };
  const isWeek = wordAt(tokens, at + 1) === 'week';
  const place = skip(tokens, at + 1, 'week', 'on');
  const weekday = weekdayAt(tokens, place);
  const read = weekdayPhrase(tokens, place);
  if (weekday === undefined || !read)
    return isWeek ? { to: at + 2, means: daysLater(7), isWeek } : null;
  // 'next Friday 22 January'
  if (read.to > place + 1) return read;
  return { to: read.to, means: isWeek ? weekdayOfNextWeek(weekday) : nextWeekday(weekday) };
};

/** 'last Friday' and 'last night', but not "last week's photos" or 'last Friday of the month'. */
export const lastPhrase: Reader = (tokens, at) => {
  if (isOwner(tokens, at + 1)) return null;
  const word = wordAt(tokens, at + 1);
  if (word === 'night') return { to: at + 2, means: daysLater(-1) };
  if (word === 'week') return { to: at + 2, means: daysLater(-7) };
  const weekday = weekdayAt(tokens, at + 1);
  const inMonth = nthPhrase(tokens, at);
  return inMonth ?? (weekday === undefined ? null : { to: at + 2, means: lastWeekday(weekday) });
};

/** 'first Monday of the month', '2nd Tuesday in March' */
export const nthPhrase: Reader = (tokens, at) => {
  const count = ORDINALS.get(wordAt(tokens, at)) ?? tokens[at]?.value;
  const weekday = weekdayAt(tokens, at + 1);
  const of = skip(tokens, at + 2, 'of in');
  if (count === undefined || weekday === undefined || of === at + 2) return null;
  const place = skip(tokens, of, 'the each every');
  const month = MONTHS.get(wordAt(tokens, place));
  if (month === undefined && wordAt(tokens, place) !== 'month') return null;
  return { to: place + 1, means: nthWeekday(count, weekday, month) };
};
