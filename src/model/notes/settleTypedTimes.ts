import { mapChanged } from '@/model/mapChanged';
import { beginsDay, labelsOn } from '@/model/plans/labelsOn';
import { nowAppliesToday } from '@/model/plans/nowNext';
import type { Block, LogRow, Millis, Page, Segment, TimelineRow } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { type ClockPref, clockPref } from '@/model/time/clockTime';
import { dayKeyFor } from '@/model/time/dayKey';
import { isBelowEvening } from '@/model/time/listDay';
import { settleLog, settleTimeline } from '@/model/time/settleTimes';

/**
 * Puts the times the user typed into their neutral form: labels of a timeline and times of a log. `settleTimeline` and
 * `settleLog` read the hours of one day. The functions here tell them which rows are of one day, and whether that is
 * today. A note with several timelines has one for each day, so none of them counts as today's. `typed` holds the ids of
 * the rows whose time was typed, `page` is the page on which the note lives.
 */
export function settleTypedTimes(
  block: Block,
  typed: ReadonlySet<string>,
  now: Millis,
  page?: Page,
  pref: ClockPref = clockPref(),
): Block {
  const today = dayKeyFor(new Date(now));
  const timelines = block.segments.filter(({ type }) => type === 'timeline').length;
  const segments = mapChanged(block.segments, (segment) => {
    if (!holdsTyped(segment, typed)) return segment;
    const { applies, number } = nowAppliesToday(block, segment.id, page, today);
    const isOfToday = (segment.type === 'log' || timelines === 1) && applies;
    const isOfEvening = segment.type === 'timeline' && isBelowEvening(block, segment.id);
    return settleTimes(segment, typed, isOfToday ? now : null, pref, { isOfEvening, number });
  });
  return segments === block.segments ? block : { ...block, segments };
}

const holdsTyped = (segment: Segment, typed: ReadonlySet<string>) =>
  (segment.type === 'timeline' || segment.type === 'log') &&
  segment.items.some(({ id }) => typed.has(id));

type TimedRow = TimelineRow | LogRow;

const timeOf = (row: TimedRow) => ('label' in row ? row.label : row.time);
const withTime = (row: TimedRow, time: string): TimedRow =>
  'label' in row ? { ...row, label: time } : { ...row, time };

/** Put before the rows below 'Tonight', so that 7:30 there is in the evening, even on a phone with a 24-hour clock. */
const EVENING_ROW = { time: '17:00', text: '', isSettled: true };

/**
 * The places at which a timeline for several days is cut, before and after each row that names a day. Each day is
 * settled by itself: a ferry at 9:30 on Saturday doesn't follow the check-in at 14:00 on Friday.
 */
const cutsIn = (labels: readonly string[]): readonly number[] =>
  [...labels.keys()].filter(
    (at) => at === 0 || [at - 1, at].some((one) => beginsDay(labels[one] ?? '')),
  );

type Place = {
  /** Whether it is below 'Tonight'. */
  readonly isOfEvening?: boolean;
  /** Which day of its page today is, from 1. */
  readonly number?: number | undefined;
};

/** Settles the typed times of one segment; `now` is null when it belongs to another day than today. */
export function settleTimes(
  segment: Segment,
  typed: ReadonlySet<string>,
  now: Millis | null,
  pref: ClockPref = clockPref(),
  { isOfEvening = false, number }: Place = {},
): Segment {
  if (segment.type !== 'timeline' && segment.type !== 'log') return segment;
  const items: readonly TimedRow[] = segment.items;
  const rows = items.map((row) => ({
    time: timeOf(row),
    text: row.text,
    isSettled: !typed.has(row.id),
  }));
  const settle = segment.type === 'log' ? settleLog : settleTimeline;
  const labels = items.map(timeOf);
  const ofToday = now === null ? [] : labelsOn(labels, dayKeyFor(now), number);
  const settled = cutsIn(labels).flatMap((start, index, cuts) => {
    const end = cuts[index + 1];
    const day = rows.slice(start, end);
    const present = ofToday.slice(start, end).some(Boolean) ? now : null;
    return isOfEvening
      ? settle([EVENING_ROW, ...day], present, '12').slice(1)
      : settle(day, present, pref);
  });
  const changed = mapChanged(items, (row, index) => {
    const time = settled[index] ?? '';
    return time === timeOf(row) ? row : withTime(row, time);
  });
  return withRows(segment, changed);
}
