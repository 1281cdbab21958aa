import { useEffect, useEffectEvent } from 'react';
import { onAppState, onPutAside } from '@/platform/appState';

/**
 * Runs `keep` when the application goes into the background, which may be its end, and what that returns
 * when somebody comes back. So what is half typed counts only if nobody can finish it.
 */
export function useKeptAside(keep: () => () => void): void {
  const lastKeep = useEffectEvent(keep);
  useEffect(() => {
    let takeBack: (() => void) | undefined;
    const stopKeeping = onPutAside(() => {
      takeBack ??= lastKeep();
    });
    const stopWaiting = onAppState((state) => {
      if (state !== 'active') return;
      takeBack?.();
      takeBack = undefined;
    });
    return () => {
      stopKeeping();
      stopWaiting();
    };
  }, []);
}
