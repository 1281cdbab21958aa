import type { Millis } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { atStart } from '@/model/text/wordPattern';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  MORNING,
  neutralLabel,
  neutralTimeline,
  startOf,
  startsAreInOrder,
} from './clockLabel';

/** A row with its time as typed, or as it was settled before. */
export type TimedRow = {
  readonly time: string;
  readonly text: string;
  readonly isSettled?: boolean;
};

const DAY_MINUTES = 24 * 60;
const MIDNIGHT: ClockTime = { hours: 0, minutes: 0 };
const NOON: ClockTime = { hours: 12, minutes: 0 };

/** Hours that only the 24-hour clock has, or writes so: '14:00', '09:30'. */
const ON_24_HOURS_RE = /(?:^|[^\d:.])(?:0\d|00?|1[3-9]|2[0-3])[:.]\d\d(?![\d:]|\s?[ap]\.?m)/i;

/** The clock in which typed times are meant: one 24-hour time speaks for the whole list. */
const clockOf = (rows: readonly TimedRow[], pref: ClockPref): ClockPref =>
  rows.some(({ time, isSettled }) => !isSettled && ON_24_HOURS_RE.test(time)) ? '24' : pref;

const OPEN_TIME_RE = /^(?:\d|1[01]):\d\d$/;
// What happens at one time of the day only.
const MORNING_RE = atStart('wake, wake up, get up, alarm, breakfast');
const EVENING_RE = atStart('dinner, supper, drinks, bedtime');

/** Breakfast at 7:00 is in the morning, dinner isn't; the rows around them follow. */
function likelyTime({ time, text, isSettled }: TimedRow): string {
  if (isSettled || !OPEN_TIME_RE.test(time)) return time;
  const event = visibleText(text);
  if (MORNING_RE.test(event)) return `${time}am`;
  return EVENING_RE.test(event) ? `${time}pm` : time;
}

/**
 * Settles the typed times of a whole timeline, which runs forward whatever clock they are in. `now` is
 * null for a timeline of another day than today.
 */
export function settleTimeline(
  rows: readonly TimedRow[],
  now: Millis | null,
  pref: ClockPref = clockPref(),
): string[] {
  const times = rows.map(likelyTime);
  const settleIn = (clock: ClockPref) =>
    neutralTimeline(times, now, clock, (index) => rows[index]?.isSettled === true);
  const asWritten = settleIn(clockOf(rows, pref));
  if (startsAreInOrder(asWritten)) return asWritten;
  const byPhone = settleIn(pref);
  return startsAreInOrder(byPhone) ? byPhone : asWritten;
}

/**
 * Settles the typed times of a whole log. A log of today tells what was: its first time lies before now.
 *
 *     settleLog([{ time: '9:30' … }, { time: '1:15' … }], now) // ['09:30', '13:15'] in the afternoon
 */
export function settleLog(
  rows: readonly TimedRow[],
  now: Millis | null,
  pref: ClockPref = clockPref(),
): string[] {
  const clock = clockOf(rows, pref);
  let previous = now === null ? MORNING : undefined;
  return rows.map(({ time, isSettled }) => {
    const settled = isSettled ? time : settleLogTime(time, now ?? 0, clock, previous);
    previous = startOf(settled) ?? previous;
    return settled;
  });
}

/** One time of a log: the first one after the row before, or else the last one before now. */
function settleLogTime(typed: string, now: Millis, pref: ClockPref, previous?: ClockTime): string {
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
