import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import type { RunStore } from './runs';
import { whileAttended } from './whileAttended';

/**
 * Lets things move while the screen is in front, nobody writes or scrolls, and somebody is there. It draws
 * nothing: what moves isn't drawn anew because its screen comes or goes.
 */
export function SomebodyLooksOn({ store }: { store: RunStore }) {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && !reduced;
  useEffect(
    () =>
      watched ? whileIdle(() => whileAttended((runs) => store.setState({ runs }))) : undefined,
    [watched, store],
  );
  return null;
}
