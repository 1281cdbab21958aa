import { useEffect, useState } from 'react';
import { useReducedMotion } from './useReducedMotion';
import { whileIdle } from './whileIdle';

/** For an animation without an end: whether it may play now, as `whileIdle` tells. */
export function useMayMove(): boolean {
  const reduced = useReducedMotion();
  const [mayMove, set] = useState(false);
  useEffect(() => {
    if (reduced) return;
    return whileIdle(() => {
      set(true);
      return () => set(false);
    });
  }, [reduced]);
  return mayMove;
}
