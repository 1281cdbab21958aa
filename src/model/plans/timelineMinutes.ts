import { pageBlocks } from '@/model/pages/pages';
import type { NoteData, Page, TimelineRow, TimelineSegment } from '@/model/records';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  parseClockLabel,
  showLabel,
  showTime,
  startOf,
} from '@/model/time/clockLabel';
import { findTimes } from '@/model/time/foundTimes';

const HALF_DAY = 720;
const DAY = 1440;

/** These settle the half of the day; only a bare "1:30" is open to either. */
const HALF_NAMED_RE = /am|pm|a\.m\.|p\.m\.|noon|midday|midnight/i;
const LEADING_ZERO_RE = /^\s*0\d/;

/** The minutes of the time a label begins with, null when it begins with something else. */
function leadingMinutes(label: string): number | null {
  const [found] = findTimes(label);
  // A dot stands in many numbers, but "7.30pm" alone is a time.
  const time = found?.start === 0 ? found : /^\d/.test(label) ? startOf(label) : null;
  return time && time.hours * 60 + time.minutes;
}

/** Whether some label shows that the timeline is written on the 24-hour clock. */
export const usesClock24 = (labels: readonly string[]): boolean =>
  labels.some((label) => {
    const minutes = leadingMinutes(label);
    return LEADING_ZERO_RE.test(label) || (minutes !== null && minutes >= 13 * 60);
  });

/**
 * The minutes of the day at which each row begins, null for a row without a time. An hour that says
 * neither am nor pm is taken to follow the rows above it, or the start given as `after`. A row past
 * midnight counts on beyond 1440.
 *
 *     timelineMinutes(['9:00', '1:00', 'Doors']) // [540, 780, null]
 */
export function timelineMinutes(labels: readonly string[], after?: string): (number | null)[] {
  const start = after ? startOf(after) : null;
  // One minute before the start, so that a row at the very start still comes after it.
  let latest = start ? start.hours * 60 + start.minutes - 1 : -1;
  const on24Hours = usesClock24(labels);
  return labels.map((label) => {
    const written = leadingMinutes(label);
    if (written === null) return null;
    const isOpen = !on24Hours && !HALF_NAMED_RE.test(label) && written <= latest;
    const minutes = isOpen && written + HALF_DAY > latest ? written + HALF_DAY : written;
    latest = Math.max(latest, minutes);
    return minutes;
  });
}

export const rowMinutes = (rows: readonly Pick<TimelineRow, 'label'>[], after?: string) =>
  timelineMinutes(
    rows.map((row) => row.label),
    after,
  );

/** The time of day of such minutes. */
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

/** The first row still to come at this time of day. */
export function nextRow(
  rows: readonly TimelineRow[],
  now: Date,
  after?: string,
): TimelineRow | null {
  const current = now.getHours() * 60 + now.getMinutes();
  const minutes = rowMinutes(rows, after);
  return rows.find((_, index) => (minutes[index] ?? -1) > current) ?? null;
}

export type TimelineRef = {
  readonly blockId: string;
  readonly segId: string;
  readonly rows: readonly TimelineRow[];
};

const hasTimes = (segment: TimelineSegment) =>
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

/** The same, but only the first timeline of each note is looked at. */
export function pageTimeline(data: NoteData, page: Page): readonly TimelineRow[] | null {
  for (const block of pageBlocks(data, page.id)) {
    const first = block.segments.find((segment) => segment.type === 'timeline');
    if (first && hasTimes(first)) return first.items;
  }
  return null;
}
