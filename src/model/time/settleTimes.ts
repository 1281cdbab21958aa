import type { Millis } from '@/model/records';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  neutralLabel,
  neutralTimeline,
  startOf,
  startsAreInOrder,
} from './clockLabel';

const DAY_MINUTES = 24 * 60;
const MIDNIGHT: ClockTime = { hours: 0, minutes: 0 };
const NOON: ClockTime = { hours: 12, minutes: 0 };

/** Hours that only the 24-hour clock has, or writes so: '14:00', '09:30'. */
const ON_24_HOURS_RE = /(?:^|[^\d:.])(?:0\d|00?|1[3-9]|2[0-3])[:.]\d\d(?![\d:]|\s?[ap]\.?m)/i;

/** The clock in which typed times are meant: one 24-hour time speaks for the whole list. */
export const clockOf = (typed: readonly string[], pref: ClockPref): ClockPref =>
  typed.some((time) => ON_24_HOURS_RE.test(time)) ? '24' : pref;

/** Settles the typed labels of a whole timeline, which runs forward whatever clock they are in. */
export function settleTimeline(
  typed: readonly string[],
  now: Millis,
  pref: ClockPref = clockPref(),
): string[] {
  const asWritten = neutralTimeline(typed, now, clockOf(typed, pref));
  return startsAreInOrder(asWritten) ? asWritten : neutralTimeline(typed, now, pref);
}

/**
 * Settles the typed times of a whole log. A log tells what was: its first time lies before now.
 *
 *     settleLog(['9:30', '1:15'], now) // ['09:30', '13:15'] when typed in the afternoon
 */
export function settleLog(
  typed: readonly string[],
  now: Millis,
  pref: ClockPref = clockPref(),
): string[] {
  const clock = clockOf(typed, pref);
  let previous: ClockTime | undefined;
  return typed.map((time) => {
    const settled = settleLogTime(time, now, clock, previous);
    previous = startOf(settled) ?? previous;
    return settled;
  });
}

/** One time of a log: the first one after the row before, or else the last one before now. */
export function settleLogTime(
  typed: string,
  now: Millis,
  pref: ClockPref = clockPref(),
  previous?: ClockTime,
): string {
  const morning = neutralLabel(typed, now, pref, MIDNIGHT);
  const evening = neutralLabel(typed, now, pref, NOON);
  const [early, late] = [startOf(morning), startOf(evening)];
  if (!early || !late) return morning;
  const date = new Date(now);
  const today: ClockTime = { hours: date.getHours(), minutes: date.getMinutes() };
  const isEarly = previous
    ? minutesUntil(previous, early) <= minutesUntil(previous, late)
    : minutesUntil(early, today) <= minutesUntil(late, today);
  return isEarly ? morning : evening;
}

/** How long after one time of day the other comes next. */
const minutesUntil = (from: ClockTime, to: ClockTime) =>
  ((to.hours - from.hours) * 60 + to.minutes - from.minutes + DAY_MINUTES) % DAY_MINUTES;
