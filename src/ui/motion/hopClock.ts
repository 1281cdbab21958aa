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

/** Drives every hop while the user looks on, and neither writes nor scrolls. */
export function useHopClock(): void {
  const reduced = useReducedMotion();
  const cycle = useCrazy() ? HOP_CYCLE_MS / 2.6 : HOP_CYCLE_MS;
  useEffect(() => (reduced ? undefined : whileIdle(() => keepHopping(cycle))), [reduced, cycle]);
}

/** Between hops nothing runs but one timer: an animation that rests would draw every frame anew. */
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
