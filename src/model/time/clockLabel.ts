import type { Millis } from '@/model/records';

// A typed time ("7pm", "9:30", "10-11:30am") is settled into a neutral form that doesn't depend on
// the phone's clock ("19:00", "09:30", "10:00-11:30") and shown again as the phone's clock writes it.

export type ClockPref = '12' | '24';
export type ClockTime = { readonly hours: number; readonly minutes: number };

export const MIDNIGHT: ClockTime = { hours: 0, minutes: 0 };

export const isLater = (a: ClockTime, b: ClockTime): boolean =>
  a.hours * 60 + a.minutes > b.hours * 60 + b.minutes;

/** One side of a label. */
type ClockLabelPart =
  /** The half of the day is known: an am or pm, noon, midnight, or an hour only one clock has. */
  | { readonly marked: true; readonly time: ClockTime }
  /** Open to morning or evening; a bare hour has no time. */
  | {
      readonly marked: false;
      readonly time: ClockTime | null;
      readonly hour12: number;
      readonly minutes: number;
    };

export type ClockLabelParse = {
  readonly start: ClockLabelPart;
  readonly end?: ClockLabelPart;
  /** The dash typed between the two. */
  readonly dash?: string;
};

let heldPref: ClockPref = '12';

/** The phone's clock, kept here for every text that shows a time. */
export function setClockPref(pref: ClockPref): void {
  heldPref = pref;
}

export const clockPref = (): ClockPref => heldPref;

/** From here on people make plans: a 9:00 of another day is in the morning, a 3:00 hardly at night. */
export const MORNING: ClockTime = { hours: 6, minutes: 0 };

const pad = (value: number) => String(value).padStart(2, '0');
const minutesOf = ({ hours, minutes }: ClockTime) => hours * 60 + minutes;

function timeOfDay(moment: Millis | Date): ClockTime {
  const date = new Date(moment);
  return { hours: date.getHours(), minutes: date.getMinutes() };
}

/** neutralTime({ hours: 7, minutes: 5 }) // '07:05' */
export const neutralTime = ({ hours, minutes }: ClockTime) => `${pad(hours)}:${pad(minutes)}`;

/** showTime({ hours: 19, minutes: 5 }) // '7:05 PM', or '19:05' on the 24-hour clock */
export function showTime(time: ClockTime, pref: ClockPref = heldPref): string {
  if (pref === '24') return neutralTime(time);
  return `${time.hours % 12 || 12}:${pad(time.minutes)} ${time.hours < 12 ? 'AM' : 'PM'}`;
}

export const showMoment = (moment: Millis | Date, pref: ClockPref = heldPref) =>
  showTime(timeOfDay(moment), pref);

const MARKED = /^(\d{1,2})(?:[.:](\d{2}))?\s?(am|pm|a\.m\.|p\.m\.)$/i;
const CLOCK = /^(\d{1,2})[.:](\d{2})$/;
const BARE_HOUR = /^\d{1,2}$/;
const DIGITS_ONLY = /^[\d\s.:–—-]+$/;
const ENDS_ABOVE_12 = /(?:1[3-9]|2[0-3])[.:]\d\d\s*$/;
const DASHES = /[-–—]/;

const marked = (hours: number, minutes: number): ClockLabelPart => ({
  marked: true,
  time: { hours, minutes },
});

function readSide(typed: string, strict: boolean): ClockLabelPart | null {
  const text = typed.trim();
  const word = text.toLowerCase();
  if (word === 'noon' || word === 'midday') return marked(12, 0);
  if (word === 'midnight') return marked(0, 0);

  const withHalf = MARKED.exec(text);
  if (withHalf) {
    const [hour, minutes] = [Number(withHalf[1]), Number(withHalf[2] ?? 0)];
    if (hour < 1 || hour > 12 || minutes > 59) return null;
    return marked((hour % 12) + (withHalf[3]?.toLowerCase().startsWith('p') ? 12 : 0), minutes);
  }

  const clock = CLOCK.exec(text);
  if (clock) {
    const [hours, minutes] = [Number(clock[1]), Number(clock[2])];
    if (hours > 23 || minutes > 59) return null;
    const twoDigits = clock[1]?.length === 2;
    const on24Hours = hours === 0 || hours > 12 || (twoDigits && (strict || text.startsWith('0')));
    if (on24Hours) return marked(hours, minutes);
    return { marked: false, time: { hours, minutes }, hour12: hours, minutes };
  }

  const hour = BARE_HOUR.test(text) ? Number(text) : 0;
  return hour >= 1 && hour <= 12 ? { marked: false, time: null, hour12: hour, minutes: 0 } : null;
}

/**
 * Reads a time or a range, null for any other text. The strict reading takes two-digit hours as the
 * 24-hour clock, as settled labels have them; the lenient one, for text just typed, leaves 10:30
 * open to morning or evening.
 *
 *     parseClockLabel('9-5pm') // start: the bare hour 9, end: 17:00, dash: '-'
 */
export function parseClockLabel(label: string, strict = false): ClockLabelParse | null {
  const single = readSide(label, strict);
  if (single?.time) return { start: single };

  const text = label.trim();
  const at = text.slice(1).search(DASHES) + 1;
  if (at > 0) {
    const start = readSide(text.slice(0, at), strict);
    const end = readSide(text.slice(at + 1), strict);
    if (start && end?.time) return { start, end, dash: text.charAt(at) };
  }
  return null;
}

type OpenTime = { readonly hour12: number; readonly minutes: number };

const inMorning = ({ hour12, minutes }: OpenTime) => ({ hours: hour12 % 12, minutes });
const inEvening = ({ hour12, minutes }: OpenTime) => ({ hours: (hour12 % 12) + 12, minutes });
const isAfter = (a: ClockTime, b: ClockTime) => minutesOf(a) > minutesOf(b);

/**
 * The half of the day an hour without am or pm most likely means: the next one to come.
 *
 *     nextHalf({ hour12: 9, minutes: 30 }, now) // 09:30 when typed at 8:00, 21:30 when typed at 14:00
 */
function nextHalf(open: OpenTime, reference: ClockTime): ClockTime {
  return isAfter(reference, inMorning(open)) ? inEvening(open) : inMorning(open);
}

/** The same after a time in the list; once both halves of the day are over, it is past midnight. */
const halfAfter: typeof nextHalf = (open, previous) =>
  isAfter(previous, inEvening(open)) ? inMorning(open) : nextHalf(open, previous);

const resolveEnd = (end: ClockLabelPart, start: ClockTime): ClockTime =>
  end.marked ? end.time : halfAfter(end, start);

/** The start takes the end's half of the day, or the other one when it would lie after the end. */
function startBefore(start: OpenTime, end: ClockTime): ClockTime {
  const [same, other] =
    end.hours < 12 ? [inMorning(start), inEvening(start)] : [inEvening(start), inMorning(start)];
  return isAfter(same, end) ? other : same;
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

/**
 * Digits mean what they say on the 24-hour clock, and before an hour that only it has: 9:00-22:00. An
 * am, pm or noon beside them says otherwise.
 */
const isAsWritten = (label: string, pref: ClockPref) =>
  DIGITS_ONLY.test(label) && (pref === '24' || ENDS_ABOVE_12.test(label));

const asWritten = (part: ClockLabelPart): ClockTime =>
  part.marked ? part.time : { hours: part.hour12, minutes: part.minutes };

/**
 * The neutral form of a typed time or range; any other text comes back as it is.
 *
 *     neutralLabel('7-9pm', now) // '19:00-21:00'
 */
export function neutralLabel(
  label: string,
  now: Millis | Date,
  pref: ClockPref = heldPref,
  previousStart?: ClockTime,
): string {
  return settle(label, pref, previousStart ?? timeOfDay(now));
}

/** An hour without am or pm is the first one from the reference on. */
function settle(label: string, pref: ClockPref, reference: ClockTime, choose = nextHalf): string {
  const parse = parseClockLabel(label);
  if (!parse) return label;
  const [start, end] = isAsWritten(label, pref)
    ? [asWritten(parse.start), parse.end && asWritten(parse.end)]
    : resolve(parse, reference, choose);
  return end ? neutralTime(start) + parse.dash + neutralTime(end) : neutralTime(start);
}

function settledParse(label: string): ClockLabelParse | null {
  const parse = parseClockLabel(label, true);
  return parse?.start.marked ? parse : null;
}

/** The time at which a settled label starts, if it has one. */
export const startOf = (label: string): ClockTime | null => settledParse(label)?.start.time ?? null;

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

/** How far each time lies after the one before it, in minutes. */
const stepsOf = (labels: readonly string[]): number[] => {
  const starts = startMinutes(labels);
  return starts.slice(1).map((start, index) => start - (starts[index] ?? start));
};

/** Whether each settled label that has a time starts no earlier than the one before. */
export const startsAreInOrder = (labels: readonly string[]): boolean =>
  stepsOf(labels).every((step) => step >= 0);

const HALF_DAY = 12 * 60;

/** The same for a night: its times begin anew at midnight, and end before those of the next one. */
export function startsAreOfNight(labels: readonly string[]): boolean {
  const starts = startMinutes(labels);
  const back = stepsOf(labels).filter((step) => step < 0);
  const [first = 0, last = 0] = [starts[0], starts.at(-1)];
  return back.length === 1 && back.every((step) => step <= -HALF_DAY) && last < first;
}

const runsPastMidnight = (labels: readonly string[]) =>
  labels.some((label) => {
    const parse = settledParse(label);
    return parse?.start.time && parse.end?.time && isAfter(parse.start.time, parse.end.time);
  });

/**
 * Settles the labels of a whole timeline, each later than the one before. Those of today are the next
 * hours to come, if these fit one day; `now` is null for the timeline of another day. What was settled
 * before stays, and tells where the next label begins.
 *
 *     neutralTimeline(['9:00', '8:00pm'], now) // ['09:00', '20:00'], also when typed at 14:00
 */
export function neutralTimeline(
  labels: readonly string[],
  now: Millis | Date | null,
  pref: ClockPref = heldPref,
  isSettled: (index: number) => boolean = () => false,
): string[] {
  const starts = now === null ? [MORNING, MIDNIGHT] : [timeOfDay(now), MORNING, MIDNIGHT];
  const readings = starts.map((start) => settleInTurn(labels, pref, start, isSettled));
  const inOrder = readings.filter(startsAreInOrder);
  const inOneDay = inOrder.find((reading) => !runsPastMidnight(reading));
  return inOneDay ?? inOrder[0] ?? readings.find(startsAreOfNight) ?? readings[0] ?? [];
}

/**
 * The text to show for a stored label, as the phone's clock writes it.
 *
 *     showLabel('21:00-22:30') // '9:00-10:30 PM', or '21:00-22:30' on the 24-hour clock
 */
export function showLabel(label: string, pref: ClockPref = heldPref): string {
  const parse = settledParse(label);
  if (!parse?.start.time) return label;
  const start = parse.start.time;
  if (!parse.end) return showTime(start, pref);
  if (!parse.end.marked) return label;
  const end = parse.end.time;
  const from = showTime(start, pref);
  const sameHalf = pref === '12' && start.hours < 12 === end.hours < 12;
  return (sameHalf ? from.slice(0, -3) : from) + parse.dash + showTime(end, pref);
}
