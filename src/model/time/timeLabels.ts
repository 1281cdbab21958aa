// Reads the time, day or recording position at the start of a line: '9-10am Gym', 'Fri: Drinks', '00:45 Verse'. Only
// English words.

import { MONTH_NAME } from './dayWords';
import { withColons } from './dottedTimes';

export type TimeLabelKind = 'clock' | 'day' | 'timecode';

export type TimeLabelSplit = {
  readonly kind: TimeLabelKind;
  /** As written. */
  readonly label: string;
  /** The rest of the line, never empty. */
  readonly text: string;
};

const HOUR_12 = '(?:1[0-2]|0?[1-9])';
const MERIDIEM = '(?:a\\.m\\.|p\\.m\\.|[ap]m)';
const CLOCK_TIME = [
  `(?:[01]?\\d|2[0-3]):[0-5]\\d(?:\\s?${MERIDIEM})?`,
  `${HOUR_12}(?:[.:][0-5]\\d)?\\s?${MERIDIEM}`,
  '(?:12\\s)?(?:noon|midday|midnight)',
].join('|');
const BARE_HOUR = `${HOUR_12}(?::[0-5]\\d)?`;
// Without am or pm, the end must be right after the dash: '9am-5 work' is a range, '9am - 5 eggs' isn't.
const CLOCK_SPAN = [
  '(?:1[3-9]|2[0-3])[-–—](?:[01]?\\d|2[0-3]):[0-5]\\d', // 17-18:30
  `${BARE_HOUR}\\s?[-–—]\\s?(?:${CLOCK_TIME})`,
  `(?:${CLOCK_TIME})(?:\\s?[-–—]\\s?(?:${CLOCK_TIME})|[-–—]${BARE_HOUR})?`,
].join('|');

const LONG_DAY = '(?:mon|tues|wednes|thurs|fri|satur|sun)day';
/** A pattern for the short names of weekdays. */
export const SHORT_DAY = '(?:mon|tues?|weds?|thu(?:rs?)?|fri|sat|sun)';
const ANY_DAY = `(?:${LONG_DAY}|${SHORT_DAY}\\.?)`;
/** A pattern for a range of days: 'Mon-Fri'. */
export const DAY_RANGE = `${ANY_DAY}\\s?[-–—]\\s?${ANY_DAY}`;
const DAY_OF_MONTH = '\\d{1,2}(?:st|nd|rd|th)?';
// The number at the start of a range is an hour, not a date: 'Monday 9-5'.
const DATE = `\\s+(?:${DAY_OF_MONTH}(?:\\s+${MONTH_NAME})?|${MONTH_NAME}\\s+${DAY_OF_MONTH})(?!\\s?[-–—]\\s?\\d)`;

/** A label is followed by a space or a sign, and not by more digits. */
const LABEL_END = '(?!\\w|:\\d)';
const SEPARATOR = '(?:\\s*[-–—:|·]\\s*|\\s+)';

const line = (label: string, separator = SEPARATOR) =>
  new RegExp(`^(${label})${LABEL_END}${separator}(\\S.*)$`, 'i');

const TIMECODE_LINE_RE = line('\\d{1,2}:[0-5]\\d:[0-5]\\d(?::\\d\\d)?|00:[0-5]\\d');
const CLOCK_LINE_RE = line(CLOCK_SPAN);
const DAY_RANGE_LINE_RE = line(DAY_RANGE);
const DAY_LINE_RE = line(`${LONG_DAY}(?:${DATE})?`);
const SHORT_DAY_DATE_LINE_RE = line(`${SHORT_DAY}\\.?${DATE}`);
const SHORT_DAY_LINE_RE = line(`${SHORT_DAY}\\.?`, '\\s*[-–—:|·]\\s*');
/** Hours after a day need no colon: 'Mon 9-5'. */
const SHORT_DAY_HOURS_RE = line(
  `${SHORT_DAY}\\.?`,
  '\\s+(?=\\d{1,2}(?:[.:]\\d\\d)?\\s?[-–—]\\s?\\d)',
);

const LINES: readonly (readonly [TimeLabelKind, RegExp])[] = [
  ['timecode', TIMECODE_LINE_RE],
  ['clock', CLOCK_LINE_RE],
  ['day', DAY_RANGE_LINE_RE],
  ['day', DAY_LINE_RE],
  ['day', SHORT_DAY_DATE_LINE_RE],
  ['day', SHORT_DAY_LINE_RE],
  ['day', SHORT_DAY_HOURS_RE],
];

/** A day without any text: 'Fri 3 May'. */
const ONLY_DATE_RE = new RegExp(`^(?:${LONG_DAY}|${SHORT_DAY}\\.?)${DATE}$`, 'i');

/** Each label starts with a digit or with the beginning of a day, noon or midnight. */
const MAY_START_RE = /^[\dmtwfsn]/i;

/**
 * Splits a line into its time label and the rest. Null if it doesn't begin with one.
 *
 *     splitTimeLabel('Tue 3 - Dentist') // { kind: 'day', label: 'Tue 3', text: 'Dentist' }
 */
export function splitTimeLabel(typed: string): TimeLabelSplit | null {
  const text = typed.trim();
  const timed = withColons(text);
  if (!MAY_START_RE.test(text) || ONLY_DATE_RE.test(text)) return null;
  for (const [kind, pattern] of LINES) {
    const match = pattern.exec(timed);
    const [, label, rest] = match ?? [];
    if (label && rest) return { kind, label: label.trim(), text: text.slice(-rest.length).trim() };
  }
  return null;
}

/**
 * The most common kind among the labels of a timeline. Other labels don't count.
 *
 *     timelineKind(['Mon', 'Tue', '9am']) // 'day'
 */
export function timelineKind(labels: readonly string[]): TimeLabelKind {
  const count = { clock: 0, day: 0, timecode: 0 };
  for (const label of labels) {
    const split = splitTimeLabel(`${label} - x`);
    if (split) count[split.kind] += 1;
  }
  if (count.day > count.clock && count.day >= count.timecode) return 'day';
  return count.timecode > count.clock ? 'timecode' : 'clock';
}

type TidyTime = { readonly text: string; readonly ampm?: 'AM' | 'PM' };

const WITH_MERIDIEM_RE = /^(\d{1,2})(?:[.:](\d\d))?\s?([ap])\.?m\.?$/i;
const OPEN_HOUR_RE = /^(1[0-2]|0?[1-9])(?::(\d\d))?$/;
const RANGE_RE = /^([^-–—]+)([-–—])(.+)$/;

const hourAndMinutes = (match: RegExpExecArray) => `${Number(match[1])}:${match[2] ?? '00'}`;

/** Reads one typed time. An hour without am or pm gets the `fallback` from the other end of its range. */
function tidyOne(typed: string, fallback?: 'AM' | 'PM'): TidyTime | null {
  const text = typed.trim();
  const marked = WITH_MERIDIEM_RE.exec(text);
  if (marked) {
    return { text: hourAndMinutes(marked), ampm: marked[3]?.toLowerCase() === 'p' ? 'PM' : 'AM' };
  }
  const open = fallback && OPEN_HOUR_RE.exec(text);
  return open ? { text: hourAndMinutes(open) } : null;
}

/**
 * Writes a typed time in a uniform style. Labels without am or pm stay as they are.
 *
 *     tidyClockLabel('9-10:30am') // '9:00-10:30 AM'
 */
export function tidyClockLabel(label: string): string {
  const single = tidyOne(label);
  if (single) return `${single.text} ${single.ampm}`;

  const [, from = '', dash, to = ''] = RANGE_RE.exec(label) ?? [];
  const end = tidyOne(to);
  const start = end?.ampm && tidyOne(from, end.ampm);
  if (!end || !start) return label;
  const half = start.ampm && start.ampm !== end.ampm ? ` ${start.ampm}` : '';
  return `${start.text}${half}${dash}${end.text} ${end.ampm}`;
}
