import type { Millis } from '@/model/records';

/** How many minutes local time is ahead of UTC: 60 in Berlin in winter */
export const utcOffsetAt = (time: Millis): number => 0 - new Date(time).getTimezoneOffset();

/**
 * The moment at which clocks here show what they showed at `time` in a place with this offset. Without one, it is
 * `time` itself. So a breakfast in Auckland stays at 8:10 when the user is back in Lisbon.
 */
export const asShownAt = (time: Millis, utcOffset?: number): Millis =>
  utcOffset === undefined ? time : time + (utcOffset - utcOffsetAt(time)) * 60_000;
