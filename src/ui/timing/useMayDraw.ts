import { useDeferredValue } from 'react';
import { useShownOnce } from './useShownOnce';

/**
 * Whether a tab may render its content. For a tab in front that is at once. Behind another tab it renders
 * ahead, in a deferred render that doesn't block the tab in front.
 */
export function useMayDraw(): boolean {
  const shown = useShownOnce();
  return useDeferredValue(true, shown) || shown;
}
