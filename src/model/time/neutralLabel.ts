// Times are stored in a neutral form that doesn't depend on the phone's clock format: "7pm" as "19:00", "10-11:30am"
// as "10:00-11:30". They are shown in the phone's format.

import type { Millis } from '@/model/records';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  isLater,
  MIDNIGHT,
  MORNING,
  minutesOf,
  neutralTime,
  timeOfDay,
} from './clockTime';
import {
  type ClockLabelParse,
  type ClockLabelPart,
  parseClockLabel,
  settledParse,
  startOf,
} from './parseClockLabel';

type OpenTime = { readonly hour12: number; readonly minutes: number };

const inMorning = ({ hour12, minutes }: OpenTime) => ({ hours: hour12 % 12, minutes });
const inEvening = ({ hour12, minutes }: OpenTime) => ({ hours: (hour12 % 12) + 12, minutes });

/**
 * Adds the half of the day to an hour without am or pm: the next such time.
 *
 *     nextHalf({ hour12: 9, minutes: 30 }, now) // 09:30 when typed at 8:00, 21:30 when typed at 14:00
 */
function nextHalf(open: OpenTime, reference: ClockTime): ClockTime {
  return isLater(reference, inMorning(open)) ? inEvening(open) : inMorning(open);
}

/** Like `nextHalf`, for a time that follows `previous` in a list and may lie past midnight. */
const halfAfter: typeof nextHalf = (open, previous) =>
  isLater(previous, inEvening(open)) ? inMorning(open) : nextHalf(open, previous);

const resolveEnd = (end: ClockLabelPart, start: ClockTime): ClockTime =>
  end.marked ? end.time : halfAfter(end, start);

/** The start gets the same half of the day as the end, or the other one if it would be after the end. */
function startBefore(start: OpenTime, end: ClockTime): ClockTime {
  const [same, other] =
    end.hours < 12 ? [inMorning(start), inEvening(start)] : [inEvening(start), inMorning(start)];
  return isLater(same, end) ? other : same;
}

function resolve(
  { start, end }: ClockLabelParse,
  reference: ClockTime,
  choose: typeof nextHalf,
): [start: ClockTime, end?: ClockTime] {
  if (!start.marked && end?.marked) return [startBefore(start, end.time), end.time];
  const from = start.marked ? start.time : choose(start, reference);
  return end ? [from, resolveEnd(end, from)] : [from];
}

const DIGITS_ONLY = /^[\d\s.:–—-]+$/;
const ENDS_ABOVE_12 = /(?:1[3-9]|2[0-3])[.:]\d\d\s*$/;

/**
 * Whether digits are read on the 24-hour clock: if the phone uses it, or if the range ends with an hour that only
 * this clock has, as in 9:00-22:00. Not with an am, pm or noon.
 */
const isAsWritten = (label: string, pref: ClockPref) =>
  DIGITS_ONLY.test(label) && (pref === '24' || ENDS_ABOVE_12.test(label));

const asWritten = (part: ClockLabelPart): ClockTime =>
  part.marked ? part.time : { hours: part.hour12, minutes: part.minutes };

/**
 * The neutral form of a typed time or range. Any other text stays as it is.
 *
 *     neutralLabel('7-9pm', now) // '19:00-21:00'
 */
export function neutralLabel(
  label: string,
  now: Millis | Date,
  pref: ClockPref = clockPref(),
  previousStart?: ClockTime,
): string {
  return settle(label, pref, previousStart ?? timeOfDay(now));
}

/** For an hour without am or pm, the first such time from the reference on. */
function settle(label: string, pref: ClockPref, reference: ClockTime, choose = nextHalf): string {
  const parse = parseClockLabel(label);
  if (!parse) return label;
  const [start, end] = isAsWritten(label, pref)
    ? [asWritten(parse.start), parse.end && asWritten(parse.end)]
    : resolve(parse, reference, choose);
  return end ? neutralTime(start) + parse.dash + neutralTime(end) : neutralTime(start);
}

function settleInTurn(
  labels: readonly string[],
  pref: ClockPref,
  start: ClockTime,
  isSettled: (index: number) => boolean,
): string[] {
  let previous: ClockTime | undefined;
  return labels.map((label, index) => {
    const settled = isSettled(index)
      ? label
      : settle(label, pref, previous ?? start, previous && halfAfter);
    previous = startOf(settled) ?? previous;
    return settled;
  });
}

const startMinutes = (labels: readonly string[]): number[] =>
  labels.map(startOf).flatMap((start) => (start ? minutesOf(start) : []));

/** The minutes between each time and the one before it. */
const stepsBetween = (labels: readonly string[]): number[] => {
  const starts = startMinutes(labels);
  return starts.slice(1).map((start, index) => start - (starts[index] ?? start));
};

/** Whether the times of the labels are in order. */
export const startsAreInOrder = (labels: readonly string[]): boolean =>
  stepsBetween(labels).every((step) => step >= 0);

const HALF_DAY = 12 * 60;

/** Whether the times are those of one night: they start again after midnight, and end before the first one. */
export function startsAreOfNight(labels: readonly string[]): boolean {
  const starts = startMinutes(labels);
  const back = stepsBetween(labels).filter((step) => step < 0);
  const first = starts[0] ?? 0;
  const last = starts.at(-1) ?? 0;
  return back.length === 1 && back.every((step) => step <= -HALF_DAY) && last < first;
}

const runsPastMidnight = (labels: readonly string[]) =>
  labels.some((label) => {
    const parse = settledParse(label);
    return parse?.start.time && parse.end?.time && isLater(parse.start.time, parse.end.time);
  });

/**
 * Converts the labels of a whole timeline, each to a time after the one before. `now` is the current time for today's
 * timeline, whose times are the next ones if they fit into one day. It is null for the timeline of another day.
 * Labels that are already neutral stay, and the next one comes after them.
 *
 *     neutralTimeline(['9:00', '8:00pm'], now) // ['09:00', '20:00'], also when typed at 14:00
 */
export function neutralTimeline(
  labels: readonly string[],
  now: Millis | Date | null,
  pref: ClockPref = clockPref(),
  isSettled: (index: number) => boolean = () => false,
): string[] {
  const starts = now === null ? [MORNING, MIDNIGHT] : [timeOfDay(now), MORNING, MIDNIGHT];
  const readings = starts.map((start) => settleInTurn(labels, pref, start, isSettled));
  const inOrder = readings.filter(startsAreInOrder);
  const inOneDay = inOrder.find((reading) => !runsPastMidnight(reading));
  return inOneDay ?? inOrder[0] ?? readings.find(startsAreOfNight) ?? readings[0] ?? [];
}
