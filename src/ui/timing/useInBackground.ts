import { useEffect, useEffectEvent } from 'react';
import { onAppState, onBeforeBackground } from '@/platform/appState';

/**
 * Runs `keep` when the application goes into the background, and the function that it returns when the user
 * comes back. For half-typed text: it must be saved, as the phone may end the application, but a user who
 * returns wants to finish it first.
 */
export function useInBackground(keep: () => () => void): void {
  const lastKeep = useEffectEvent(keep);
  useEffect(() => {
    let takeBack: (() => void) | undefined;
    const stopKeeping = onBeforeBackground(() => {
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
