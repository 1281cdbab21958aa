import { startTransition, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { whenNobodyWrites } from '@/state/whenNobodyWrites';

/** Today is drawn and quiet by then. */
const QUIET_MS: Millis = 600;

/**
 * Whether the calendar may be drawn although nobody has opened it. Years of notes take a while to go
 * through, so it does that before.
 */
export function useReadyCalendar(): boolean {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const prepare = () => startTransition(() => setReady(true));
    let stop = after(QUIET_MS, () => {
      stop = whenNobodyWrites(prepare);
    });
    return () => stop();
  }, []);
  return isReady;
}
