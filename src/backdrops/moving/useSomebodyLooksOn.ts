import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import type { RunStore } from './runs';
import { whileAttended } from './whileAttended';

/** Lets things move while the screen is in front, nobody writes or scrolls, and somebody is there. */
export function useSomebodyLooksOn(store: RunStore): void {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && !reduced;
  useEffect(
    () =>
      watched ? whileIdle(() => whileAttended((runs) => store.setState({ runs }))) : undefined,
    [watched, store],
  );
}
