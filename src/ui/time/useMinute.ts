import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/appState';

const minuteOf = (date: Date) => Math.floor(date.getTime() / 60_000);

/** The current time, updated on every full minute while `on`. */
export function useMinute(on = true): Date {
  const [now, setNow] = useState(() => new Date());

  useEffect(() => {
    if (!on) return;
    const look = () => setNow(new Date());
    // Catch up with the time that passed while `on` was false.
    setNow((shown) => (minuteOf(shown) === minuteOf(new Date()) ? shown : new Date()));
    let timer: ReturnType<typeof setTimeout>;
    const waitForMinute = () => {
      timer = setTimeout(
        () => {
          look();
          waitForMinute();
        },
        60_000 - (Date.now() % 60_000) + 50,
      );
    };
    waitForMinute();
    const stop = onAppState((state) => state === 'active' && look());
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [on]);

  return now;
}
