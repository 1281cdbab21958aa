import { useEffect, useState } from 'react';
import { onAppState } from '@/platform/appState';

/** The time now, renewed on every full minute while `on`. */
export function useMinute(on = true): Date {
  const [now, setNow] = useState(() => new Date());

  useEffect(() => {
    if (!on) return;
    const look = () => setNow(new Date());
    // While it was off, it stood still.
    setNow((shown) => (Date.now() - shown.getTime() < 1000 ? shown : new Date()));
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
