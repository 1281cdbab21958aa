import { useEffect, useState } from 'react';
import { after, now } from '@/platform/clock';
import { useRunStore } from './runs';

/**
 * Counts up every `seconds` while animations run. For one that plays only now and then: between two beats
 * nothing runs but a timer.
 */
export function useBeat(seconds: number, firstAfter = seconds): number {
  const store = useRunStore();
  const [beat, setBeat] = useState(0);
  useEffect(() => {
    let left = 1000 * firstAfter;
    let stop: (() => void) | null = null;
    const start = () => {
      const due = now() + left;
      const cancel = after(left, () => {
        setBeat((count) => count + 1);
        left = 1000 * seconds;
        stop = start();
      });
      return () => {
        cancel();
        left = due - now();
      };
    };
    const follow = ({ runs } = store.getState()) => {
      if (runs === (stop !== null)) return;
      stop?.();
      stop = runs ? start() : null;
    };
    follow();
    const leave = store.subscribe((state) => follow(state));
    return () => {
      leave();
      stop?.();
    };
  }, [store, seconds, firstAfter]);
  return beat;
}
