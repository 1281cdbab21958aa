import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * Runs `leave` once the view is gone for good, and before anything else can happen: whoever leaves the
 * application with the same tap keeps what was typed. A development build takes every new view down and
 * puts it back at once; that doesn't count.
 */
export function useOnceGone(leave: () => void): void {
  const lastLeave = useEffectEvent(leave);
  const isHere = useRef(false);
  useEffect(() => {
    isHere.current = true;
    return () => {
      isHere.current = false;
      queueMicrotask(() => {
        if (!isHere.current) lastLeave();
      });
    };
  }, []);
}
