import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import type { RunStore } from './runs';

/**
 * Lets animations run while their screen is in front and `whileIdle` allows it. A component without content,
 * not a hook: so the animated views don't re-render when their screen comes or goes.
 */
export function RunWhileWatched({ store }: { store: RunStore }) {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && !reduced;
  useEffect(() => {
    if (!watched) return;
    return whileIdle(() => {
      store.setState({ runs: true });
      return () => store.setState({ runs: false });
    });
  }, [watched, store]);
  return null;
}
