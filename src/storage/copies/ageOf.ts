import type { Millis } from '@/model/records';

export const DAY_MS: Millis = 86_400_000;

/** Devices correct their clocks by a few seconds now and then. */
const CLOCK_DRIFT_MS: Millis = 60_000;

/**
 * How long ago something was saved. A time in the future was written by a clock that was wrong then, or is
 * now. Its true age is unknown, so it counts as older than everything else.
 */
export function ageOf(savedAt: Millis | null, now: Millis): Millis {
  if (savedAt === null || savedAt - now > CLOCK_DRIFT_MS) return Number.POSITIVE_INFINITY;
  return now - savedAt;
}
