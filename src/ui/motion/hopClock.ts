import { useEffect } from 'react';
import type { Millis } from '@/model/records';
import { currentAppState, onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useCrazy } from './crazy';
import { hop, land } from './Hopping';
import { HOP_START } from './hopCurve';
import { useReducedMotion } from './useReducedMotion';

/** From one hop to the next. */
const HOP_CYCLE_MS: Millis = 2600;

/** Drives every hop while the user looks on and doesn't write. */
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

/** Starts something whenever the application is in front and nobody writes, and stops it after. */
function whileIdle(start: () => () => void): () => void {
  let inFront = currentAppState() === 'active';
  let stop: (() => void) | null = null;

  const follow = ({ editing, focusedKey } = useUI.getState()) => {
    const idle = inFront && editing === null && focusedKey === null;
    if (idle === (stop !== null)) return;
    stop?.();
    stop = idle ? start() : null;
  };
  const leaveUI = useUI.subscribe(follow);
  const leaveAppState = onAppState((state) => {
    inFront = state === 'active';
    follow();
  });
  follow();

  return () => {
    leaveUI();
    leaveAppState();
    stop?.();
  };
}
