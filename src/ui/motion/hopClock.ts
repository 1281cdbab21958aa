import { useEffect } from 'react';
import type { Millis } from '@/model/records';
import { after } from '@/platform/clock';
import { useCrazy } from './crazy';
import { hop, land } from './Hopping';
import { HOP_START } from './hopCurve';
import { useReducedMotion } from './useReducedMotion';
import { whileIdle } from './whileIdle';

/** From one hop to the next. */
const HOP_CYCLE_MS: Millis = 2600;
const CRAZY_CYCLE_MS: Millis = 1000;

/** Drives all hops while the application is in front and the user neither writes nor scrolls. */
export function useHopClock(): void {
  const reduced = useReducedMotion();
  const cycle = useCrazy() ? CRAZY_CYCLE_MS : HOP_CYCLE_MS;
  useEffect(() => (reduced ? undefined : whileIdle(() => keepHopping(cycle))), [reduced, cycle]);
}

/** Between hops only a timer runs: an animation that pauses would still have every frame drawn. */
function keepHopping(cycle: Millis): () => void {
  const rest = cycle * HOP_START;
  const next = () => {
    hop(cycle - rest);
    cancel = after(cycle, next);
  };
  let cancel = after(rest, next);
  return () => {
    cancel();
    land();
  };
}
