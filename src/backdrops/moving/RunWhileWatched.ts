import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import type { RunStore } from './runs';
import { whileAttended } from './whileAttended';

/**
 * Lets animations run while the screen is in front and the user neither writes nor scrolls, but has touched
 * the application lately. A component without content, not a hook: so the animated views don't re-render
 * when their screen comes or goes.
 */
export function RunWhileWatched({ store }: { store: RunStore }) {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && !reduced;
  useEffect(
    () =>
      watched ? whileIdle(() => whileAttended((runs) => store.setState({ runs }))) : undefined,
    [watched, store],
  );
  return null;
}
