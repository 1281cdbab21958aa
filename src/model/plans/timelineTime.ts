import { isSame } from '@/model/isSame';
import type { Block, DayKey, Page } from '@/model/records';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { isBelowDay } from './daySections';
import { labelsOn } from './labelsOn';
import { lastRowEnd, type NowApplies, nowAppliesToday, rangeLength } from './nowNext';
import { DAY, hasTimes, type TimelineRef, timelineMinutes } from './timelineMinutes';

export type TimelineTime = {
  /** The present minute of the timeline's day, beyond 1440 when the timeline goes on after midnight. */
  readonly minute: number;
  readonly startHint?: string;
  /** A label for each row, blank for the rows of other days. */
  readonly labels: readonly string[];
};

/**
 * Null if the timeline isn't for the current day. `on` tells whether it is for a given day. After midnight,
 * yesterday's timeline stays current until its last row is over.
 */
export function timelineTime(
  labels: readonly string[],
  now: Date,
  on: (dayKey: DayKey) => NowApplies,
): TimelineTime | null {
  const minute = now.getHours() * 60 + now.getMinutes() + now.getSeconds() / 60;
  const today = dayKeyFor(now);
  const night = beginningOn(labels, addDays(today, -1), on);
  if (night && minute + DAY <= nightEndsAt(night)) return { minute: minute + DAY, ...night };
  const day = beginningOn(labels, today, on);
  return day && { minute, ...day };
}

type DayRows = Omit<TimelineTime, 'minute'>;

/** The rows that begin on a day, null if the timeline isn't for that day. */
function beginningOn(
  labels: readonly string[],
  dayKey: DayKey,
  on: (dayKey: DayKey) => NowApplies,
): DayRows | null {
  const { applies, startHint, number, isSecond } = on(dayKey);
  if (!applies) return null;
  const day = { startHint, labels: labelsOn(labels, dayKey, number) };
  if (!isSecond) return day;
  // A party until two has a page of two days, but doesn't begin again on the second.
  const dayBefore = addDays(dayKey, -1);
  const first = { startHint: on(dayBefore).startHint, labels: labelsOn(labels, dayBefore, 1) };
  return isSame(first.labels, day.labels) && nightEndsAt(first) > 0 ? null : day;
}

/** The minute at which the rows after midnight are over, 0 if there are none. */
function nightEndsAt({ labels, startHint }: DayRows): number {
  const ends = timelineMinutes(labels, startHint).map((at, index) => {
    const label = labels[index] ?? '';
    const goesOn = at !== null && (at >= DAY || at + rangeLength(label) > DAY);
    return goesOn ? lastRowEnd(label, at) : 0;
  });
  return Math.max(0, ...ends);
}

/** A timeline that is for the present moment. */
export type PresentTimeline = TimelineRef & { readonly time: TimelineTime };

/** The first timeline on a page that is for the present moment: on Saturday, the one below "Saturday". */
export function presentTimeline(
  blocks: readonly Block[],
  page: Page,
  now: Date,
): PresentTimeline | null {
  for (const block of blocks) {
    for (const timeline of mainTimelines(block)) {
      const labels = timeline.rows.map(({ label }) => label);
      const time = timelineTime(labels, now, (day) =>
        nowAppliesToday(block, timeline.segId, page, day),
      );
      if (time) return { ...timeline, time };
    }
  }
  return null;
}

/** The first timeline of a note that has a time, and those below the name of a day. */
function mainTimelines(block: Block): readonly TimelineRef[] {
  return block.segments
    .filter((segment) => segment.type === 'timeline')
    .filter(hasTimes)
    .filter((segment, index) => index === 0 || isBelowDay(block, segment.id))
    .map(({ id, items }) => ({ blockId: block.id, segId: id, rows: items }));
}
