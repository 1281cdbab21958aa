import type { DayKey, Millis } from '@/model/records';
import { msUntilMidnight, todayKey } from '@/model/time/dayKey';
import { onAppState } from '@/platform/appState';

/** A timer may fire a little early. Half a second later the day has changed for sure. */
const PAST_MIDNIGHT_MS: Millis = 500;
/** Nobody tells when the clock is set, or has arrived in another time zone. */
const LONGEST_WAIT_MS: Millis = 60_000;

/** Tells the day just after midnight, whenever the application comes back, and where the clock is changed. */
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
