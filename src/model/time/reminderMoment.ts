import { capitalise } from '@/model/text/capitalise';
import type { TextRange } from '@/model/text/textRange';
import type { ClockTime } from './clockTime';
import { findDates, resolveDate, startOfDay } from './foundDates';
import { type FoundTime, findTimes } from './foundTimes';
import { neutralLabel } from './neutralLabel';
import { startOf } from './parseClockLabel';

/** A time belongs to the day that stands next to it, and rather to one that no comma keeps apart. */
function timeBeside(date: TextRange, times: readonly FoundTime[], text: string) {
  const distance = (time: TextRange) => {
    const between = text.slice(Math.min(date.end, time.end), Math.max(date.start, time.start));
    return between.length + (/[,;]/.test(between) ? text.length : 0);
  };
  return times.reduce<FoundTime | undefined>(
    (nearest, time) => (nearest && distance(nearest) <= distance(time) ? nearest : time),
    undefined,
  );
}

/** A bare hour right before a time. With room around the dash it may as well be a platform's number. */
const FROM_RE = /(?:^\d\d?\s?[-–—]\s?|(?<![\w.,:/-])\d\d?[-–—])$/;

/** 'Swim 5-6pm' begins at five, though only its end is written as a time. */
function beginningOf(time: FoundTime, text: string): ClockTime {
  const from = FROM_RE.exec(text.slice(0, time.start))?.[0];
  const range = from && neutralLabel(from + text.slice(time.start, time.end), 0, '24');
  return (range && startOf(range)) || time;
}

/** 'Lunch the day after tomorrow at noon' */
const DAY_AFTER_RE = /\bday after\s$/i;

const SHORT_DAY = '(?:(next)\\s|this\\s)?\\b(sun|mon|tues?|weds?|thu(?:rs?)?|fri|sat)\\b\\.?';
const BEFORE_TIME_RE = new RegExp(`(?<!\\bthe\\s)${SHORT_DAY},?\\s(?:at\\s)?$`, 'i');
const AFTER_TIME_RE = new RegExp(`^,?\\s(?:on\\s)?${SHORT_DAY}\\s*(?:[,;!?)]|$)`, 'i');
const DAY_OF_MONTH_RE = /\bthe\s(\d\d?)(?:st|nd|rd|th)(?=,?\s(?:at\s|\d)|\s*(?:[,.;!?)]|$))/i;

/**
 * The day in words that name one only because a time stands there too.
 *
 *     'dentist wed 10am', 'rent on the 5th, 9am'
 */
function looseDay(text: string, time: FoundTime, from: Date): Date | null {
  const before = text.slice(0, time.start).replace(FROM_RE, '');
  const short = BEFORE_TIME_RE.exec(before) ?? AFTER_TIME_RE.exec(text.slice(time.end));
  if (short) {
    const [, next = 'this', name = ''] = short;
    const [phrase] = findDates(`${next} ${capitalise(name.slice(0, 3).toLowerCase())}`);
    return phrase ? resolveDate(phrase, from) : null;
  }
  const day = Number(DAY_OF_MONTH_RE.exec(text)?.[1]);
  const [year, month] = [from.getFullYear(), from.getMonth()];
  const days = [0, 1, 2].map((later) => new Date(year, month + later, day));
  return days.find((date) => date >= startOfDay(from) && date.getDate() === day) ?? null;
}

/** The first time that a text names, and the day it names for that. */
export function momentIn(text: string, from: Date): { day: Date | null; time: ClockTime | null } {
  const times = findTimes(text);
  const [time] = times;
  const dates = findDates(text);
  const phrase = time ? dates.find((date) => timeBeside(date, times, text) === time) : dates[0];
  const named = phrase ? resolveDate(phrase, from) : time ? looseDay(text, time, from) : null;
  const isDayAfter = phrase && DAY_AFTER_RE.test(text.slice(0, phrase.start));
  const day = named && startOfDay(named, isDayAfter ? 1 : 0);
  return { day, time: time ? beginningOf(time, text) : null };
}

/**
 * When an item wants to remind: at the first time it names, on the day it names for that, else on the
 * day of its list. Null when it names no time or that moment isn't later than `after`.
 */
export function reminderMoment(text: string, listDay: Date, after: Date): Date | null {
  const { day, time } = momentIn(text, listDay);
  if (!time) return null;
  const moment = startOfDay(day ?? listDay);
  moment.setHours(time.hours, time.minutes);
  return moment > after ? moment : null;
}
