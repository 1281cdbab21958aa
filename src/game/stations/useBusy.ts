import { useEffect, useEffectEvent } from 'react';

/** Says when something begins and ends that an event would spoil. It has ended, too, when the hero left. */
export function useBusy(isBusy: boolean, onBusy: (isBusy: boolean) => void): void {
  const tell = useEffectEvent(onBusy);
  useEffect(() => {
    if (!isBusy) return;
    tell(true);
    return () => tell(false);
  }, [isBusy]);
}
