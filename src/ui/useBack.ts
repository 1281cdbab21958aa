import { useEffect, useEffectEvent } from 'react';
import { onBack } from '@/platform/back';

/** The way back closes this before it leaves the screen, for as long as this is there. */
export function useBack(close: () => void): void {
  const back = useEffectEvent(close);
  useEffect(() => onBack(() => back()), []);
}
