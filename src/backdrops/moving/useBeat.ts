import { useEffect, useRef, useState } from 'react';
import { after, now } from '@/platform/clock';
import { useRuns } from './useRuns';

/**
 * Counts up every so many seconds while things move. Whatever happens only now and then starts with a
 * beat: until the next one nothing runs but a timer.
 */
export function useBeat(seconds: number, firstAfter = seconds): number {
  const runs = useRuns();
  const [beat, setBeat] = useState(0);
  const left = useRef(1000 * firstAfter);
  useEffect(() => {
    if (!runs) return undefined;
    const due = now() + left.current;
    const cancel = after(left.current, () => setBeat(beat + 1));
    return () => {
      cancel();
      left.current = due - now();
      if (left.current <= 0) left.current += 1000 * seconds;
    };
  }, [runs, beat, seconds]);
  return beat;
}
