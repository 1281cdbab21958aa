import { mapChanged } from '@/model/mapChanged';
import type { Block, LogRow, Millis, Segment, TimelineRow } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import {
  type ClockPref,
  type ClockTime,
  clockPref,
  neutralLabel,
  parseClockLabel,
  startsAreInOrder,
} from '@/model/time/clockLabel';
import { clockOf, settleLogTime } from '@/model/time/settleTimes';

/**
 * Puts the times the user typed into their neutral form: labels of a timeline and times of a log,
 * each read as later than the row before it. `typed` holds the ids of the rows whose time was typed.
 */
export function settleTypedTimes(
  block: Block,
  typed: ReadonlySet<string>,
  now: Millis,
  pref: ClockPref = clockPref(),
): Block {
  const segments = mapChanged(block.segments, (segment) =>
    settleSegment(segment, typed, now, pref),
  );
  return segments === block.segments ? block : { ...block, segments };
}

type TimedRow = TimelineRow | LogRow;

const timeOf = (row: TimedRow) => ('label' in row ? row.label : row.time);
const withTime = (row: TimedRow, time: string): TimedRow =>
  'label' in row ? { ...row, label: time } : { ...row, time };

function settleSegment(
  segment: Segment,
  typed: ReadonlySet<string>,
  now: Millis,
  pref: ClockPref,
): Segment {
  if (segment.type !== 'timeline' && segment.type !== 'log') return segment;
  const rows: readonly TimedRow[] = segment.items;
  const isTyped = (row: TimedRow) => typed.has(row.id) && timeOf(row).trim() !== '';
  const settle = segment.type === 'log' ? settleLogTime : neutralLabel;

  const settleIn = (clock: ClockPref) => {
    let previous: ClockTime | undefined;
    return mapChanged(rows, (row) => {
      const time = timeOf(row);
      const settled = isTyped(row) ? settle(time, now, clock, previous) : time;
      previous = parseClockLabel(settled, true)?.start.time ?? previous;
      return settled === time ? row : withTime(row, settled);
    });
  };
  const runsForward = (settled: readonly TimedRow[]) => startsAreInOrder(settled.map(timeOf));

  // One typed 24-hour time speaks for the others, unless only the phone's clock puts a plan in order.
  const asWritten = settleIn(clockOf(rows.filter(isTyped).map(timeOf), pref));
  if (segment.type === 'log' || runsForward(asWritten)) return withRows(segment, asWritten);
  const byPhone = settleIn(pref);
  return withRows(segment, runsForward(byPhone) ? byPhone : asWritten);
}
