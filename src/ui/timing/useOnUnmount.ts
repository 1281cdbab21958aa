import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * Runs `leave` after the view has unmounted. It runs in a microtask, before any other event: the same tap may
 * leave the application, and what the user typed must be saved by then. Strict Mode's extra unmount doesn't
 * count.
 */
export function useOnUnmount(leave: () => void): void {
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
