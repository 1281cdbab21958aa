import { useEffect, useEffectEvent } from 'react';
import { onClosing } from '@/platform/appState';
import { useOnceGone } from './useOnceGone';

/**
 * Runs `keep` when the view is gone, and when the application itself is closed over it. So what was typed
 * counts without Return.
 */
export function useOnceLeft(keep: () => void): void {
  useOnceGone(keep);
  const lastKeep = useEffectEvent(keep);
  useEffect(() => onClosing(lastKeep), []);
}
