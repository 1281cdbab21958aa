import {
  type ClockPref,
  type ClockTime,
  clockPref,
  neutralLabel,
  parseClockLabel,
} from './clockLabel';
import { clockOf, settleLogTime } from './logTimes';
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
  const entryOf = (id: string, time: string) => ({ time, isTyped: typed.has(id) && !!time.trim() });
  if (segment.type === 'timeline') {
    const entries = segment.items.map((row) => entryOf(row.id, row.label));
    const labels = settleTimes(entries, neutralLabel, now, pref);
    const rows = mapChanged(segment.items, (row, index) => {
      const label = labels[index] ?? row.label;
      return label === row.label ? row : { ...row, label };
    });
    return withRows(segment, rows);
  }
  if (segment.type === 'log') {
    const entries = segment.items.map((row) => entryOf(row.id, row.time));
    const times = settleTimes(entries, settleLogTime, now, pref);
    const rows = mapChanged(segment.items, (row, index) => {
      const time = times[index] ?? row.time;
      return time === row.time ? row : { ...row, time };
    });
    return withRows(segment, rows);
  }
  return segment;
}

type TimeEntry = { readonly time: string; readonly isTyped: boolean };

/** Settles each typed time by the one before it, all in the clock that the user types in. */
function settleTimes(
  entries: readonly TimeEntry[],
  settle: typeof settleLogTime,
  now: Millis,
  pref: ClockPref,
): string[] {
  const typed = entries.filter((entry) => entry.isTyped).map((entry) => entry.time);
  const clock = clockOf(typed, pref);
  let previous: ClockTime | undefined;
  return entries.map(({ time, isTyped }) => {
    const settled = isTyped ? settle(time, now, clock, previous) : time;
    previous = parseClockLabel(settled, true)?.start.time ?? previous;
    return settled;
  });
}
