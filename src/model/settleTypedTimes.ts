import {
  type ClockPref,
  type ClockTime,
  clockPref,
  neutralLabel,
  parseClockLabel,
} from './clockLabel';
import { mapChanged } from './mapChanged';
import type { Block, Millis, Segment } from './records';
import { withRows } from './segmentRows';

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

function settleSegment(
  segment: Segment,
  typed: ReadonlySet<string>,
  now: Millis,
  pref: ClockPref,
): Segment {
  let previous: ClockTime | undefined;
  const settle = (rowId: string, time: string) => {
    const settled =
      typed.has(rowId) && time.trim() ? neutralLabel(time, now, pref, previous) : time;
    previous = parseClockLabel(settled, true)?.start.time ?? previous;
    return settled;
  };
  if (segment.type === 'timeline') {
    const rows = mapChanged(segment.items, (row) => {
      const label = settle(row.id, row.label);
      return label === row.label ? row : { ...row, label };
    });
    return withRows(segment, rows);
  }
  if (segment.type === 'log') {
    const rows = mapChanged(segment.items, (row) => {
      const time = settle(row.id, row.time);
      return time === row.time ? row : { ...row, time };
    });
    return withRows(segment, rows);
  }
  return segment;
}
