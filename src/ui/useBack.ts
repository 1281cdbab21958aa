import { useEffect, useEffectEvent } from 'react';
import { onBack } from '@/platform/back';

/** While mounted, the back key or gesture calls `close` and doesn't leave the screen. */
export function useBack(close: () => void): void {
  const back = useEffectEvent(close);
  useEffect(() => onBack(() => back()), []);
}
