import type { DayKey, Millis } from '@/model/records';
import { msUntilMidnight, todayKey } from '@/model/time/dayKey';
import { onAppState } from '@/platform/appState';

/** A timer may fire a little early, and must not fire before midnight. */
const PAST_MIDNIGHT_MS: Millis = 500;
/** Check at least this often: there is no event when the clock or the time zone changes. */
const LONGEST_WAIT_MS: Millis = 60_000;

/** Calls `tell` with today just after midnight, when the user returns, and at least every minute. */
export function followToday(tell: (today: DayKey) => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(look, Math.min(msUntilMidnight() + PAST_MIDNIGHT_MS, LONGEST_WAIT_MS));
  };
  const look = () => {
    tell(todayKey());
    wait();
  };
  wait();
  const stop = onAppState((state) => state === 'active' && look());
  return () => {
    clearTimeout(timer);
    stop();
  };
}
