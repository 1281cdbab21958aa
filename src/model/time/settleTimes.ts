import type { Millis } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  isLater,
  MIDNIGHT,
  MORNING,
  minutesOf,
  NOON,
  timeOfDay,
  writesAllHours,
} from './clockTime';
import { neutralLabel, neutralTimeline, startsAreInOrder, startsAreOfNight } from './neutralLabel';
import { startOf } from './parseClockLabel';
import { isOfAfternoon, usualHalf } from './usualHours';

/** A row with its time, typed or neutral. */
export type TimedRow = {
  readonly time: string;
  readonly text: string;
  readonly isSettled?: boolean;
};

const DAY_MINUTES = 24 * 60;
const HALF_DAY = 12 * 60;

/** Hours that only the 24-hour clock has, or writes so: '14:00', '09:30'. */
const ON_24_HOURS_RE = /(?:^|[^\d:.])(?:0\d|00?|1[3-9]|2[0-3])[:.]\d\d(?![\d:]|\s?[ap]\.?m)/i;

/** The clock of the typed times: one 24-hour time shows that all are on it. */
const clockOf = (rows: readonly TimedRow[], pref: ClockPref): ClockPref =>
  rows.some(({ time, isSettled }) => !isSettled && ON_24_HOURS_RE.test(time)) ? '24' : pref;

const OPEN_TIME_RE = /^(?:\d|1[01]):\d\d$/;

/** Breakfast at 7:00 is in the morning, dinner in the evening. The rows around them follow. */
const likelyTime = ({ time, text, isSettled }: TimedRow): string =>
  isSettled || !OPEN_TIME_RE.test(time) ? time : `${time}${usualHalf(visibleText(text)) ?? ''}`;

/**
 * Converts the typed times of a timeline to neutral ones. `now` is null if the timeline isn't for today.
 *
 * What decides whether 7:00 is in the morning or the evening, the strongest first:
 *
 * 1. The time as written: '7pm', '19:00' and '07:00' are clear. Beside a 24-hour time, so are the others if that puts
 *    them in order.
 * 2. The first words of its row: 'Breakfast', 'Dinner'.
 * 3. In the first row, an hour from 1 to 5 is after noon, unless it is that of a flight or an alarm.
 * 4. Each time follows the one above: on the same day if all can, or else past midnight.
 * 5. On phones with the 12-hour clock, a plan for today is still to come, unless it has just begun.
 * 6. On phones with the 24-hour clock, it is in the morning.
 */
export function settleTimeline(
  rows: readonly TimedRow[],
  now: Millis | null,
  pref: ClockPref = clockPref(),
): string[] {
  const times = rows.map(likelyTime);
  const isSettled = (index: number) => rows[index]?.isSettled === true;
  const ofDay = neutralTimeline(times, null, '12', isSettled);
  if (pref === '12' && now !== null && hasJustBegun(ofDay, timeOfDay(now))) return ofDay;

  const settleOn = (clock: ClockPref, typed: readonly string[]) =>
    neutralTimeline(clock === '24' ? typed.map(endAfterStart) : typed, now, clock, isSettled);
  /** What the times may mean, the most likely first. */
  const readingsOf = (typed: readonly string[]): readonly string[][] => {
    if (pref === '12') return [settleOn(clockOf(rows, pref), typed), settleOn(pref, typed)];
    const forward = writesAllHours(pref) ? typed : runForward(typed, isSettled);
    const isOn12 = clockOf(rows, '12') === '12' && forward.some((time) => PM_RE.test(time));
    return [
      settleOn(pref, typed),
      settleOn(pref, forward),
      // Whoever writes 1:00 after 11:00 also writes 10:00 for the evening, and 12:00 for midnight.
      ...(isOn12 ? [neutralTimeline(typed, null, '12', isSettled)] : []),
    ];
  };
  const usual = readingsOf(times);
  const [first, ...others] = times;
  const isLate = !writesAllHours(pref) && beginsAfterNoon(rows);
  const readings = isLate ? [...readingsOf([`${first}pm`, ...others]), ...usual] : usual;
  return readings.find(startsAreInOrder) ?? readings.find(startsAreOfNight) ?? usual[0] ?? times;
}

/** Whether a plan has just begun: '10:00 welcome', '11:00 budget', typed at 10:40, aren't for the evening. */
function hasJustBegun(labels: readonly string[], time: ClockTime): boolean {
  const starts = labels.map(startOf).filter((start) => start !== null);
  const [first] = starts;
  const last = starts.at(-1);
  if (!first || !last || !startsAreInOrder(labels)) return false;
  return isLater(time, first) && minutesOf(time) - minutesOf(first) < 60 && isLater(last, time);
}

/** Whether the first time is one such as 3:15, unless another one shows that all are on the 24-hour clock. */
function beginsAfterNoon(rows: readonly TimedRow[]): boolean {
  const [first] = rows;
  if (!first || first.isSettled || !ONE_DIGIT_RE.test(first.time)) return false;
  return isOfAfternoon(first.time, visibleText(first.text)) && clockOf(rows, '12') === '12';
}

/** The minutes at which a label starts, as written. */
function minutesOn24(time: string): number | null {
  const start = startOf(neutralLabel(time, 0, '24'));
  return start && minutesOf(start);
}

/** The minutes at which a range ends: 17:00 for '9:00-5:00' */
function endOf(time: string): number | null {
  const [, end] = neutralLabel(endAfterStart(time), 0, '24').split(/[-–—]/);
  return end === undefined ? null : minutesOn24(end);
}

const ENDS_EARLY_RE = /^(\d\d?:\d\d)\s?[-–—]\s?([1-9]:\d\d)$/;

/** '9:00-5:00' ends in the afternoon on any clock. But '19:30-8:00' ends in the morning. */
function endAfterStart(time: string): string {
  const [, from = '', to = ''] = ENDS_EARLY_RE.exec(time) ?? [];
  const start = minutesOn24(from) ?? 0;
  const end = minutesOn24(to) ?? 0;
  const isAfternoon = end < start && end + HALF_DAY > start && start < 13 * 60;
  return isAfternoon ? `${time}pm` : time;
}

const PM_RE = /p\.?m\b/i;

const ONE_DIGIT_RE = /^[1-9]:\d\d(?:\s?[-–—]\s?(?:1[0-2]|[1-9]):\d\d)?$/;

/** How much earlier a time must be to belong to the afternoon. */
const AFTERNOON_GAP = 3 * 60;

/**
 * On phones with the 24-hour clock, people who write English also write 1:00 for two hours after 11:00, and 3:15 for
 * the end of school after 8:45. But a 9:00 after 10:00 was added later, and so was an 8:00 that they typed below 19:00.
 */
function runForward(
  times: readonly string[],
  isSettled: (index: number) => boolean,
): readonly string[] {
  let previous = 0;
  return times.map((time, index) => {
    const at = minutesOn24(time) ?? previous;
    const above = times[index - 1] ?? '';
    const isOn24 = !isSettled(index - 1) && ON_24_HOURS_RE.test(above);
    const isOpen = !isSettled(index) && !isOn24 && ONE_DIGIT_RE.test(time);
    const isLater = isOpen && at + HALF_DAY >= previous && previous - at >= AFTERNOON_GAP;
    previous = isLater ? at + HALF_DAY : Math.max(at, endOf(time) ?? at);
    return isLater ? `${time}pm` : time;
  });
}

/**
 * Converts the typed times of a log. A log of today is about the past, so its first time is before now.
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
    const settled = isSettled ? time : settleLogTime(time, now, clock, previous);
    previous = startOf(settled) ?? previous;
    return settled;
  });
}

/**
 * Converts one time of a log: to the next such time after the row above, unless that is in the future. Without a row
 * above, to the last one before now.
 */
function settleLogTime(
  typed: string,
  now: Millis | null,
  pref: ClockPref,
  previous?: ClockTime,
): string {
  const isOpen = pref === '24' && !writesAllHours(pref) && previous && ONE_DIGIT_RE.test(typed);
  const morning = neutralLabel(typed, 0, pref, MIDNIGHT);
  const evening = neutralLabel(isOpen ? `${typed}pm` : typed, 0, pref, NOON);
  const early = startOf(morning);
  const late = startOf(evening);
  if (!early || !late) return morning;
  const today = timeOfDay(now ?? 0);
  if (!previous) return minutesUntil(early, today) <= minutesUntil(late, today) ? morning : evening;
  const isAhead = now !== null && isLater(late, today) && !isLater(early, today);
  const follows = minutesUntil(previous, early) <= minutesUntil(previous, late);
  return isAhead || follows ? morning : evening;
}

/** The minutes from one time of day to the next occurrence of the other. */
const minutesUntil = (from: ClockTime, to: ClockTime) =>
  ((to.hours - from.hours) * 60 + to.minutes - from.minutes + DAY_MINUTES) % DAY_MINUTES;
