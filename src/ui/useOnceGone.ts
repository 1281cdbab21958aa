import { useEffect, useEffectEvent, useRef } from 'react';
import { after } from '@/platform/clock';

/**
 * Runs `leave` once the view is gone for good. A development build takes every new view down and puts
 * it back at once; that doesn't count.
 */
export function useOnceGone(leave: () => void): void {
  const lastLeave = useEffectEvent(leave);
  const stay = useRef<() => void>(null);
  useEffect(() => {
    stay.current?.();
    return () => {
      stay.current = after(0, lastLeave);
    };
  }, []);
}
