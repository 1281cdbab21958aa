import { coversDay } from '@/model/pages/pageDate';
import type { Page } from '@/model/records';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { labelsOn } from './labelsOn';
import { LAST_ROW_MINUTES, type NowApplies } from './nowNext';
import { DAY, timelineMinutes } from './timelineMinutes';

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
  on: (dayKey: string) => NowApplies,
): TimelineTime | null {
  const minute = now.getHours() * 60 + now.getMinutes() + now.getSeconds() / 60;
  const today = dayKeyFor(now);
  const yesterday = addDays(today, -1);
  const night = on(yesterday);
  const lastLabels = night.applies ? labelsOn(labels, yesterday) : [];
  if (minute + DAY <= nightEndsAt(lastLabels, night.startHint)) {
    return { minute: minute + DAY, startHint: night.startHint, labels: lastLabels };
  }
  const day = on(today);
  return day.applies ? { minute, startHint: day.startHint, labels: labelsOn(labels, today) } : null;
}

/** The minute at which the rows after midnight are over, 0 if there are none. */
function nightEndsAt(labels: readonly string[], after?: string): number {
  const last = Math.max(0, ...timelineMinutes(labels, after).map((at) => at ?? 0));
  return last < DAY ? 0 : last + LAST_ROW_MINUTES;
}

/** `timelineTime` for the timeline of a dated page. */
export const pageTime = ({ date }: Page, labels: readonly string[], now: Date) =>
  timelineTime(labels, now, (dayKey) => ({
    applies: date !== undefined && coversDay(date, dayKey),
    // The rows of the following days may begin earlier.
    startHint: date?.start === dayKey ? date.from : undefined,
  }));
