import { useIsFocused } from 'expo-router';
import { createContext, useContext, useDeferredValue, useEffect, useState } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { hearOf } from '@/state/happenings';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';

/** Nobody looks on any more: what moves for ever would only warm the phone. */
const UNTOUCHED_MS: Millis = 120_000;

/** Whether what is behind Today moves now. What doesn't stands where it was. */
const Runs = createContext(false);
export const RunsProvider = Runs.Provider;
export const useRuns = () => useContext(Runs);

/** True while the screen is in front, nobody writes, and somebody was here a moment ago. */
export function useSomebodyLooksOn(): boolean {
  const reduced = useReducedMotion();
  const watched = useIsFocused() && !reduced;
  const [runs, setRuns] = useState(false);
  useEffect(() => (watched ? whileIdle(() => untilLeftAlone(setRuns)) : undefined), [watched]);
  // The caret of a note that was just opened comes first.
  return useDeferredValue(runs);
}

function untilLeftAlone(tell: (runs: boolean) => void): () => void {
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
