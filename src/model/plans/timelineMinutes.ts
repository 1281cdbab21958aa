import { pageBlocks } from '@/model/pages/pages';
import type { NoteData, Page, TimelineRow, TimelineSegment } from '@/model/records';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  minutesOf,
  showTime,
} from '@/model/time/clockTime';
import { findTimes } from '@/model/time/foundTimes';
import { parseClockLabel, startOf } from '@/model/time/parseClockLabel';
import { showLabel } from '@/model/time/showLabel';

const HALF_DAY = 720;
export const DAY = 1440;
const NIGHT_ENDS = 6 * 60;

/** Words that say which half of the day is meant. A bare "1:30" can be in either. */
const HALF_NAMED_RE = /am|pm|a\.m\.|p\.m\.|noon|midday|midnight/i;
const LEADING_ZERO_RE = /^\s*0\d/;

/** The minutes of the time a label begins with, null when it begins with something else. */
function leadingMinutes(label: string): number | null {
  const [found] = findTimes(label);
  // A dot stands in many numbers, but "7.30pm" alone is a time.
  const time = found?.start === 0 ? found : /^\d/.test(label) ? startOf(label) : null;
  return time && minutesOf(time);
}

/** Two digits for the hour, as in every settled time. */
const TWO_DIGITS_RE = /^\s*\d\d[:.]\d\d/;

/** Whether a timeline is written on the 24-hour clock: one label can show it, or all of them together. */
export function usesClock24(labels: readonly string[]): boolean {
  const timed = labels.filter((label) => leadingMinutes(label) !== null);
  const digits = timed.filter((label) => !HALF_NAMED_RE.test(label));
  const shows = (label: string) =>
    LEADING_ZERO_RE.test(label) || (leadingMinutes(label) ?? 0) >= 13 * 60;
  return (
    digits.some(shows) ||
    (digits.length === timed.length && digits.every((label) => TWO_DIGITS_RE.test(label)))
  );
}

/**
 * The minute of the day at which each row begins, null for a row without a time. Times run forward: an hour without
 * am or pm is the next one after the rows above it, or after `after`, and rows past midnight count on from 1440. A
 * time that is only a few hours earlier than the row above was added later, and belongs to the same day. So does one
 * that would be more than a day after the first row.
 *
 *     timelineMinutes(['9:00', '1:00', 'Doors']) // [540, 780, null]
 *     timelineMinutes(['19:00', '23:30', '00:30']) // [1140, 1410, 1470]
 */
export function timelineMinutes(labels: readonly string[], after?: string): (number | null)[] {
  const opens = after ? startOf(after) : null;
  // One minute before the start, so that a row at the very start still comes after it.
  const start = opens ? minutesOf(opens) - 1 : -1;
  const on24Hours = usesClock24(labels);
  let first: number | undefined;
  let latest: number | undefined;
  return labels.map((label) => {
    const written = leadingMinutes(label);
    if (written === null) return null;
    const isOpen = !on24Hours && !HALF_NAMED_RE.test(label);
    const minutes = isOpen
      ? firstAfter(Math.max(start, latest ?? start), written)
      : // Preparations for an evening may begin in the morning.
        nearestTo(latest ?? (written < NIGHT_ENDS ? start : written), written, first);
    first ??= minutes;
    latest = Math.max(latest ?? minutes, minutes);
    return minutes;
  });
}

const firstAfter = (latest: number, written: number) =>
  written + HALF_DAY * Math.max(0, Math.floor((latest - written) / HALF_DAY) + 1);

function nearestTo(latest: number, written: number, first = latest): number {
  const nearest = written + DAY * Math.max(0, Math.round((latest - written) / DAY));
  return nearest >= first + DAY ? nearest - DAY : nearest;
}

export const rowMinutes = (rows: readonly Pick<TimelineRow, 'label'>[], after?: string) =>
  timelineMinutes(
    rows.map((row) => row.label),
    after,
  );

/** The time of day for minutes as `timelineMinutes` counts them. */
export function clockTimeAt(minutes: number): ClockTime {
  const inDay = ((minutes % DAY) + DAY) % DAY;
  return { hours: Math.floor(inDay / 60), minutes: inDay % 60 };
}

/** The text to show for each label, with the half of the day that `timelineMinutes` finds. */
export function showTimelineLabels(
  labels: readonly string[],
  after?: string,
  pref: ClockPref = clockPref(),
): string[] {
  const minutes = timelineMinutes(labels, after);
  return labels.map((label, index) => {
    const at = minutes[index] ?? null;
    const parse = parseClockLabel(label, true);
    if (at === null || !parse || parse.end) return showLabel(label, pref);
    return showTime(clockTimeAt(at), pref);
  });
}

type RowMinutes = readonly (number | null)[];

/** The index of the row that has begun last, -1 before the first. Rows may be out of order. */
export const rowAt = (minutes: RowMinutes, current: number): number =>
  minutes.reduce<number>((found, at, index) => {
    const isLater = at !== null && at <= current && at >= (minutes[found] ?? at);
    return isLater ? index : found;
  }, -1);

/** The index of the row that begins next, -1 after the last. */
export const rowAfter = (minutes: RowMinutes, current: number): number =>
  minutes.reduce<number>((found, at, index) => {
    const isSooner = at !== null && at > current && at < (minutes[found] ?? Infinity);
    return isSooner ? index : found;
  }, -1);

export type TimelineRef = {
  readonly blockId: string;
  readonly segId: string;
  readonly rows: readonly TimelineRow[];
};

export const hasTimes = (segment: TimelineSegment) =>
  segment.items.some((row) => leadingMinutes(row.label) !== null);

/** The page's first timeline that has a time. */
export function pageTimelineRef(data: NoteData, page: Page): TimelineRef | null {
  for (const block of pageBlocks(data, page.id)) {
    for (const segment of block.segments) {
      if (segment.type === 'timeline' && hasTimes(segment)) {
        return { blockId: block.id, segId: segment.id, rows: segment.items };
      }
    }
  }
  return null;
}
