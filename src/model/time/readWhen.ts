// Reads the day and time of a text. Reminders, the calendar, list headings, pages without a date and bold words all
// use this, so that they always agree.

import type { DayKey } from '@/model/records';
import { perLocale } from '@/model/text/phoneLocale';
import type { TextRange } from '@/model/text/textRange';
import { type ClockTime, clockPref, isLater, MORNING } from './clockTime';
import { addDays, daysBetween, readDayKey } from './dayKey';
import { type DayPhrase, findDays } from './dayPhrases';
import { phoneWritesDots } from './dottedTimes';
import { type FoundTime, findTimes, mayHoldTime } from './foundTimes';
import { neutralLabel } from './neutralLabel';
import { startOf } from './parseClockLabel';
import { mayNamePhoneDay } from './phoneDays';
import { usualStart } from './usualHours';
import { weekOf } from './weekOf';

/** The ranges of the words for days and times. */
export type WhenWords = {
  readonly days: readonly DayPhrase[];
  /** A range that begins with an hour alone counts as one time: '5-6pm' */
  readonly times: readonly FoundTime[];
};

export type When = WhenWords & {
  /** The day, or the first one of a range. Null if the text names none. */
  readonly day: DayKey | null;
  /** The start time. Null if the text names none. */
  readonly time: ClockTime | null;
  /**
   * Whether the day was already over when the text was written: "yesterday", "14 March 2025". With a time, also
   * "14 June 3pm" two days later: few plans for next year have one.
   */
  readonly isOver: boolean;
};

/** A quick test for the words of a day. */
const MAY_NAME_DAY_RE =
  /day|night|tom|tmr?w|tmr|\b(?:mon|tues?|weds?|thu|thurs?|fri|sat|sun|this|next|last|week(?:end)?|in|eve|nye)\b/i;

const NOTHING: WhenWords = { days: [], times: [] };
const NEVER: When = { ...NOTHING, day: null, time: null, isOver: false };

/** findWhen('Dentist Fri 22 Jan at 3pm') // days: 'Fri 22 Jan', times: '3pm' */
export function findWhen(text: string, isBelowDay = false): WhenWords {
  if (!mayHoldTime(text) && !MAY_NAME_DAY_RE.test(text) && !mayNamePhoneDay(text)) return NOTHING;
  if (text.length > LONGEST_CACHED) return searchWhen(text, isBelowDay);
  const cache = caches()[isBelowDay ? 1 : 0];
  const cached = cache.get(text);
  if (cached) return cached;
  if (cache.size === MOST_CACHED) cache.clear();
  const found = searchWhen(text, isBelowDay);
  cache.set(text, found);
  return found;
}

// While the user types in a list, all its other items are read again and again.
const caches = perLocale(
  () => [new Map<string, WhenWords>(), new Map<string, WhenWords>()] as const,
);
const MOST_CACHED = 2000;
const LONGEST_CACHED = 200;

function searchWhen(text: string, isBelowDay: boolean): WhenWords {
  const times = findTimes(text, isBelowDay).map((time) => withBareStart(text, time));
  return { days: findDays(text, times), times };
}

type Context = {
  /** An hour without am or pm is after this. */
  readonly earliest?: ClockTime | undefined;
  /** Whether a line above says that it is late: 'Tonight' */
  readonly isEvening?: boolean;
  /** Whether the line above is a day, so that 'Swimming 9.30' has a time. */
  readonly isBelowDay?: boolean;
};

/**
 * Reads the day and time of a text. `written` is the day on which it was typed: "tomorrow" is the day after.
 *
 *     readWhen('Dentist Fri 22 Jan at 3pm', '2027-01-04') // day: '2027-01-22', time: 15:00
 */
export function readWhen(
  text: string,
  written: DayKey,
  { earliest = MORNING, isEvening = false, isBelowDay = false }: Context = {},
): When {
  const words = findWhen(text, isBelowDay);
  if (words === NOTHING) return NEVER;
  const phrase = dayIn(text, words, written);
  const day = phrase?.means(written) ?? null;
  return {
    ...words,
    day,
    time: timeIn(text, words, earliest, isEvening),
    isOver: isOver(phrase, day, written, words.times.length > 0),
  };
}

export type Heading = Pick<When, 'day' | 'isOver'> & {
  /** Whether the day is a weekday without a date. */
  readonly isWeekday: boolean;
  /** Whether the line says nothing else: "Sat 2 Jan:" */
  readonly isOnlyDay: boolean;
  /** The Monday or other first day of the week that it names: "Next week", "w/c 22 June". */
  readonly week: DayKey | null;
};

const WEEK_OF_RE = /(?:\bw\/?[bc]|\bweek (?:of|beginning|commencing|starting))[:.]?\s(?:the\s)?$/i;

/** Reads the day in a line above a list. Without a time, too, "14 June" is over on the 16th. */
export function readHeading(line: string, written: DayKey): Heading {
  const words = findWhen(line);
  const phrase = words === NOTHING ? undefined : dayIn(line, words, written);
  if (!phrase) return NO_HEADING;
  const day = phrase.means(written);
  const isWeekOf = WEEK_OF_RE.test(line.slice(0, phrase.start));
  return {
    day,
    isOver: isOver(phrase, day, written, true),
    isWeekday: phrase.isWeekday === true,
    week: phrase.isWeek ? weekOf(day) : isWeekOf ? day : null,
    isOnlyDay: !/[\p{L}\d]/u.test(line.slice(0, phrase.start) + line.slice(phrase.end)),
  };
}

const NO_HEADING: Heading = {
  day: null,
  isOver: false,
  isWeekday: false,
  isOnlyDay: false,
  week: null,
};

const isOver = (
  phrase: DayPhrase | undefined,
  day: DayKey | null,
  written: DayKey,
  isTimed: boolean,
) =>
  phrase !== undefined &&
  day !== null &&
  (day < written || (isTimed && hasJustPassed(phrase, day, written)));

const RECENT_DAYS = 30;
const HALF_YEAR = 180;

/** Whether a date without a year, such as 14 June, was in the last weeks of this year. The next one is far away. */
function hasJustPassed(phrase: DayPhrase, next: DayKey, written: DayKey): boolean {
  const isOfYear = (day: DayKey) => day.slice(0, 4) === written.slice(0, 4);
  if (isOfYear(next)) return false;
  const last = phrase.means(addDays(written, -RECENT_DAYS));
  return last < written && isOfYear(last) && daysBetween(last, next) > HALF_YEAR;
}

/**
 * The moment at which something begins. Null if it has no time, or is over. `otherwise` is the day if the text names
 * none.
 */
export function beginningOf({ day, time, isOver }: When, otherwise: DayKey): Date | null {
  if (!time || isOver) return null;
  return new Date(...readDayKey(day ?? otherwise), time.hours, time.minutes);
}

// ── Which of several days is meant

const NEXT_THING_RE = /[,;]\s|\n|\s(?:and|then|&)\s/gi;
const RANGE_RE = /^\s?(?:[-–—/&,]|to|and|or|until|till)?\s?$/i;

/**
 * A day belongs to the time in its part of the line: 'report by 3pm, dentist tomorrow 18:00'. If its part has no
 * time, it counts for the whole line: 'Friday: dentist, 3pm'.
 */
function dayIn(text: string, words: WhenWords, written: DayKey): DayPhrase | undefined {
  const { times } = words;
  // 'Antibiotics 8am until 12 January' begin today.
  const [time] = times;
  const days = words.days.filter(
    ({ start }) => !time || time.start > start || !UNTIL_RE.test(text.slice(0, start)),
  );
  if (days.length < 2 && times.length < 2) return days[0];
  const meant = days.filter((day) => isStillMeant(text, day));
  // 'Chase the invoice of 12 December 2026 on Friday'
  const firstToCome = (some: readonly DayPhrase[]) => {
    const first = some.find((day) => day.means(written) >= written) ?? some[0];
    if (!first?.isWeekday) return first;
    const dates = some.filter(({ start }) => !UNTIL_RE.test(text.slice(0, start)));
    return repeatedBy(dates, first, written) ?? first;
  };

  const ends = Array.from(text.matchAll(NEXT_THING_RE), ({ index }) => index);
  const partOf = (words: TextRange) => ends.filter((end) => end < words.end).length;
  const [part, ...others] = times.map(partOf);
  const found =
    firstToCome(meant.filter((day) => partOf(day) === part)) ??
    firstToCome(meant.filter((day) => !others.includes(partOf(day))));
  return found && firstOfRange(text, meant, found);
}

/** 'Every Friday until 29 January' */
const UNTIL_RE = /\b(?:until|till?)\s$/i;

/** 'Sunday lunch 24 January' is on the 24th, which is a Sunday. */
function repeatedBy(
  days: readonly DayPhrase[],
  weekday: DayPhrase,
  written: DayKey,
): DayPhrase | undefined {
  const first = weekday.means(written);
  return days.find((day) => {
    const weeksLater = daysBetween(first, day.means(written)) / 7;
    return !day.isWeekday && weeksLater > 0 && Number.isInteger(weeksLater);
  });
}

/** Several days in a row begin with their first: 'Tues & Thurs 7:15' */
function firstOfRange(text: string, days: readonly DayPhrase[], found: DayPhrase): DayPhrase {
  const before = days[days.indexOf(found) - 1];
  const isJoined = before && RANGE_RE.test(text.slice(before.end, found.start));
  return isJoined ? firstOfRange(text, days, before) : found;
}

const CHANGED =
  '\\b(?:moved?|changed?|postponed|rescheduled|pushed|switched|shifted|swapped|brought forward|put back)';
const CHANGED_RE = new RegExp(`${CHANGED}\\b`, 'i');
const ARROW_RE = /^\s?(?:→|[-=]+>)/;
const FROM_RE = /\bfrom\s(?:the\s)?$/i;
const TO_RE = /^\sto\s/i;
const IS_NEW_RE = /\bto\s(?:the\s)?$/i;
const NO_LONGER_RE = /\b(?:was|not|instead of|rather than|no longer)\s(?:on\s)?(?:the\s)?$/i;

/** 'moved from Tuesday to Friday', 'Tuesday → Friday' and 'Friday (was Tuesday)' mean Friday. */
function isStillMeant(text: string, { start, end }: TextRange): boolean {
  const before = text.slice(Math.max(0, start - 24), start);
  if (NO_LONGER_RE.test(before) || ARROW_RE.test(text.slice(end, end + 4))) return false;
  const isOld =
    FROM_RE.test(before) || (TO_RE.test(text.slice(end, end + 4)) && !IS_NEW_RE.test(before));
  return !(isOld && CHANGED_RE.test(text));
}

// ── Which hour is meant

const MOVED_FROM_RE = new RegExp(
  `${CHANGED}\\s(?:(?!to\\s)[^\\s,;:.]+\\s){0,4}from\\s(?:(?!to\\s)\\S+\\s){0,3}$`,
  'i',
);

/** ' to 4pm', ' Tuesday to 4pm Thursday' */
const MOVED_TO_RE = /^(?:\s\S+){0,3}?\sto\s/i;

/** 'Moved the dentist from 2pm to 4pm', 'moved from Tues 2pm to Weds 4pm', '4pm (was 2pm)' */
function isOldTime(text: string, { start, end }: TextRange): boolean {
  const before = text.slice(Math.max(0, start - 60), start);
  return (
    NO_LONGER_RE.test(before) || (MOVED_FROM_RE.test(before) && MOVED_TO_RE.test(text.slice(end)))
  );
}

const HOUR = '\\d\\d?(?:\\.[0-5]\\d)?';
/** The start of a range, up to its end: '5-', '5 to ', '5.30 - ', 'between 5 and ' */
const BARE_START_RE = new RegExp(
  `(?:(?<![\\w.,:/$€£-])(?:${HOUR}(?:[-–—]|\\s(?:to|till?|until)\\s)|\\d\\d?\\.(?:00|15|30|45)\\s[-–—]\\s)|(?<=\\bbetween\\s)${HOUR}\\sand\\s)$`,
  'i',
);
/**
 * With spaces around the dash, an hour without minutes must begin its part of the line. Otherwise it may be something
 * else, such as a platform.
 */
const PART_START_RE = new RegExp(`(?:^|\\(|[·•|,;:]\\s)(${HOUR}\\s?[-–—]\\s?)$`);
const LONGEST_START = 20;

/** 'Swim 5-6pm' begins at five, though only the end is a complete time. */
function withBareStart(text: string, time: FoundTime): FoundTime {
  const before = text.slice(Math.max(0, time.start - LONGEST_START), time.start);
  const from = BARE_START_RE.exec(before)?.[0] ?? PART_START_RE.exec(before)?.[1] ?? '';
  return from === '' ? time : { ...time, start: time.start - from.length };
}

const RANGE_WORD_RE = /\s(?:to|till?|until|and)\s/i;
const DASH_RE = /^\s?[-–—]\s?$/;

/** An hour without am or pm is the first such time after the start of the morning. */
function timeIn(
  text: string,
  { times }: WhenWords,
  from: ClockTime,
  isEvening: boolean,
): ClockTime | null {
  const time = times.find((some) => !isOldTime(text, some));
  if (!time) return null;
  const next = times[times.indexOf(time) + 1];
  const isRange = next && DASH_RE.test(text.slice(time.end, next.start));
  const written = text.slice(time.start, isRange ? next.end : time.end);
  const label = time.figures ?? written.replace(RANGE_WORD_RE, '-');
  // '6.30' with a dot isn't how the 24-hour clock writes it, except in Finland.
  const isWritten = label.includes(':') || phoneWritesDots();
  const isExact = clockPref() === '24' && !time.figures && isWritten;
  const plan = isEvening ? `${text} tonight` : text;
  // Before the start of the morning, the caller means the next hours of this night.
  const isOfNight = isLater(MORNING, from);
  const usual = isOfNight ? undefined : usualStart(label, plan, isExact);
  // Words, evenings and nights have 12 hours on every phone.
  const pref = usual || time.figures ? '12' : clockPref();
  return startOf(neutralLabel(label, 0, pref, usual ?? from)) ?? time;
}
