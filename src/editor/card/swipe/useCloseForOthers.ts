import { useEffect, useEffectEvent } from 'react';
import { useUI } from '@/state/useUI';

let closeOpenRow: (() => void) | null = null;

/** One row at a time is swiped open, and none while a note is written. */
export function useCloseForOthers(onClose: () => void): void {
  const close = useEffectEvent(onClose);
  useEffect(() => {
    const closeThis = () => close();
    closeOpenRow?.();
    closeOpenRow = closeThis;
    const stop = useUI.subscribe(({ editing }) => editing && closeThis());
    return () => {
      stop();
      if (closeOpenRow === closeThis) closeOpenRow = null;
    };
  }, []);
}
