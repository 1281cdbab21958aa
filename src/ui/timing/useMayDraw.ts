import { useDeferredValue } from 'react';
import { useShownOnce } from './useShownOnce';

/**
 * Whether a tab may draw its content: at once when somebody looks. Behind another tab it is drawn ahead
 * and a little at a time, so that whoever is there doesn't feel it.
 */
export function useMayDraw(): boolean {
  const shown = useShownOnce();
  return useDeferredValue(true, shown) || shown;
}
