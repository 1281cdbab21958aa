import { startTransition, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { whenNotWriting } from '@/state/whenNotWriting';

/** How long to wait until Today is rendered. */
const QUIET_MS: Millis = 600;

/** Turns true when there is time to render tabs before the user opens them. */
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
