import type { Millis } from '@/model/records';
import { msUntilMidnight } from '@/model/time/dayKey';

const COUNTDOWN_S = 10;

/** How long until the last seconds of the day begin; 0 when they have. */
export const msToCountdown = (now: Millis | Date): Millis =>
  Math.max(0, msUntilMidnight(now) - COUNTDOWN_S * 1000);

const JUST_PASSED_MS: Millis = 60_000;

/** The midnight that is being counted down to, or that has only just passed; null at any other time. */
export function midnightNear(now: Millis): Millis | null {
  if (msToCountdown(now) === 0) return now + msUntilMidnight(now);
  const passed = new Date(now).setHours(0, 0, 0, 0);
  return now - passed < JUST_PASSED_MS ? passed : null;
}

/** The number to show when `left` milliseconds are left: 10 at most, and 0 when it is over. */
export const countdownNumber = (left: Millis): number =>
  left <= 0 ? 0 : Math.min(COUNTDOWN_S, Math.ceil(left / 1000));
