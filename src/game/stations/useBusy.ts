import { useEffect, useEffectEvent } from 'react';

/** Calls `onBusy` when `isBusy` changes, and with false when the station unmounts. */
export function useBusy(isBusy: boolean, onBusy: (isBusy: boolean) => void): void {
  const tell = useEffectEvent(onBusy);
  useEffect(() => {
    if (!isBusy) return;
    tell(true);
    return () => tell(false);
  }, [isBusy]);
}
