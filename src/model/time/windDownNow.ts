import type { DayKey } from '@/model/records';
import type { Settings } from '@/model/settings';
import { MORNING } from './clockTime';

export type WindDown = {
  readonly on: Settings['windDown'];
  /** The start time, such as '21:00'. */
  readonly time: Settings['windDownTime'];
  /** The day on which the user last responded. */
  readonly dismissed: Settings['windDownDismissed'];
};

const TIME_RE = /^(\d{1,2}):(\d{2})$/;
const MORNING_MINUTE = MORNING.hours * 60 + MORNING.minutes;
const MIDNIGHT_MINUTE = 24 * 60;

/**
 * Whether to show the wind-down: from its start time until midnight. If it starts after midnight, until the morning.
 */
export function windDownNow({ on, time, dismissed }: WindDown, now: Date, today: DayKey): boolean {
  const read = TIME_RE.exec(time);
  if (!on || !read || dismissed === today) return false;
  const start = Number(read[1]) * 60 + Number(read[2]);
  const end = start < MORNING_MINUTE ? MORNING_MINUTE : MIDNIGHT_MINUTE;
  const minute = now.getHours() * 60 + now.getMinutes();
  return start <= minute && minute < end;
}
