import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';
import type { RunStore } from './runs';

/** Nobody looks on any more: what moves for ever would only warm the phone. */
const UNTOUCHED_MS: Millis = 120_000;

/** Lets things move while the screen is in front, nobody writes or scrolls, and somebody is there. */
export function useSomebodyLooksOn(store: RunStore, isSeen = true): void {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && isSeen && !reduced;
  useEffect(
    () => (watched ? whileIdle(() => whileWatched((runs) => store.setState({ runs }))) : undefined),
    [watched, store],
  );
}

function whileWatched(tell: (runs: boolean) => void): () => void {
  let cancel = () => {};
  const run = () => {
    cancel();
    cancel = after(UNTOUCHED_MS, () => tell(false));
    tell(true);
  };
  run();
  const stopHearing = hearOf('touched', run);
  return () => {
    cancel();
    stopHearing();
    tell(false);
  };
}
