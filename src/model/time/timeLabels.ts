// The time, day or recording position with which a line begins: '9-10am Gym', 'Fri: Drinks',
// '00:45 Verse'. English words, in any case.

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
  'noon|midday|midnight',
].join('|');
const BARE_HOUR = `${HOUR_12}(?::[0-5]\\d)?`;
// An end without am or pm must touch its dash: '9am-5 work' is a range, '9am - 5 eggs' a breakfast.
const CLOCK_SPAN = [
  '(?:1[3-9]|2[0-3])[-–—](?:[01]?\\d|2[0-3]):[0-5]\\d', // 17-18:30
  `${BARE_HOUR}\\s?[-–—]\\s?(?:${CLOCK_TIME})`,
  `(?:${CLOCK_TIME})(?:\\s?[-–—]\\s?(?:${CLOCK_TIME})|[-–—]${BARE_HOUR})?`,
].join('|');

const LONG_DAY = '(?:mon|tues|wednes|thurs|fri|satur|sun)day';
/** The source of a weekday's short name. */
export const SHORT_DAY = '(?:mon|tues?|wed|thu(?:rs?)?|fri|sat|sun)';
const ANY_DAY = `(?:${LONG_DAY}|${SHORT_DAY}\\.?)`;
/** The source of several days in a row: 'Mon-Fri'. */
export const DAY_RANGE = `${ANY_DAY}\\s?[-–—]\\s?${ANY_DAY}`;
const DAY_OF_MONTH = '\\d{1,2}(?:st|nd|rd|th)?';
// A number that opens a range is an hour, no date: 'Monday 9-5'.
const DATE = `\\s+(?:${DAY_OF_MONTH}(?:\\s+${MONTH_NAME})?|${MONTH_NAME}\\s+${DAY_OF_MONTH})(?!\\s?[-–—]\\s?\\d)`;

/** A label never runs on into a word or a further time part. */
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
/** A roster's hours need no sign after the day: 'Mon 9-5'. */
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

/** Nothing happens on it yet: 'Fri 3 May'. */
const ONLY_DATE_RE = new RegExp(`^(?:${LONG_DAY}|${SHORT_DAY}\\.?)${DATE}$`, 'i');

/** Each label starts with a digit or with the beginning of a day, noon or midnight. */
const MAY_START_RE = /^[\dmtwfsn]/i;

/**
 * Splits a line that starts with a time label, null for any other.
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
 * The kind that most labels of a timeline have; labels of no kind don't count.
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

/** One typed time; an hour without am or pm is read only beside the `fallback` of its range. */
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
 * Writes a typed clock label in one even style; labels without am or pm come back as they are.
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
