import type { Millis } from '@/model/records';

/** How many minutes local time is ahead of UTC: 60 in Berlin in winter */
export const utcOffsetAt = (time: Millis): number =>
  // Not `-offset`, which is -0 in UTC.
  0 - new Date(time).getTimezoneOffset();

/** The members of a note that is created now: when, and what clocks there show. Both change together. */
export const createdNow = (now: Millis) => ({ createdAt: now, utcOffset: utcOffsetAt(now) });

/**
 * The moment at which clocks here show what they showed at `time` in a place with this offset. Without one, it is
 * `time` itself. So a breakfast in Auckland stays at 8:10 when the user is back in Lisbon.
 */
export function asShownAt(time: Millis, utcOffset?: number): Millis {
  if (utcOffset === undefined) return time;
  // Its UTC fields are what the clocks there showed.
  const there = new Date(time + utcOffset * 60_000);
  const day = [there.getUTCFullYear(), there.getUTCMonth(), there.getUTCDate()] as const;
  return new Date(...day, there.getUTCHours(), there.getUTCMinutes()).getTime();
}
