import { useEffect, useState } from 'react';
import type { DayKey } from '@/model/records';
import { msUntilMidnight, todayKey } from '@/model/time/dayKey';
import { onAppState } from '@/platform/appState';

/** A timer may fire a little early. Half a second later the day has changed for sure. */
const PAST_MIDNIGHT_MS = 500;

/** Today, which turns over just after midnight and whenever the application comes back. */
export function useTodayKey(): DayKey {
  const [today, setToday] = useState(() => todayKey());

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const waitForMidnight = () => {
      clearTimeout(timer);
      timer = setTimeout(look, msUntilMidnight() + PAST_MIDNIGHT_MS);
    };
    const look = () => {
      setToday(todayKey());
      waitForMidnight();
    };
    waitForMidnight();
    const stop = onAppState((state) => state === 'active' && look());
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, []);

  return today;
}
