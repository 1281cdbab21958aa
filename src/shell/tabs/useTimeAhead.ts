import { startTransition, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { whenNotWriting } from '@/state/whenNotWriting';

/** Today is drawn and quiet by then. */
const QUIET_MS: Millis = 600;

/** Whether there is time to draw tabs that nobody has opened yet. */
export function useTimeAhead(): boolean {
  const [hasTime, setHasTime] = useState(false);
  useEffect(() => {
    const prepare = () => startTransition(() => setHasTime(true));
    let stop = after(QUIET_MS, () => {
      stop = whenNotWriting(prepare);
    });
    return () => stop();
  }, []);
  return hasTime;
}
