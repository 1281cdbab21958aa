import { useEffect } from 'react';
import { Easing, makeMutable, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { currentAppState, onAppState } from '@/platform/appState';
import { after } from '@/platform/clock';
import { useUI } from '@/state/useUI';
import { useCrazy } from './crazy';
import { HOP_START, hopOffset } from './hopCurve';
import { useReducedMotion } from './useReducedMotion';

/** From one hop to the next. */
const HOP_CYCLE_MS: Millis = 2600;
const HOP_HEIGHT = 5;

/** One for everything that hops, so that it hops in step. */
const phase = makeMutable(0);
/** How many views hop at the moment. */
let hopping = 0;

/** Lets a view hop now and then, together with all others: a part of an animated view's style. */
export function useHopStyle(height = HOP_HEIGHT) {
  const top = useCrazy() ? height * 1.8 : height;

  useEffect(() => {
    hopping += 1;
    return () => {
      hopping -= 1;
    };
  }, []);

  return useAnimatedStyle(
    () => ({ transform: [{ translateY: hopOffset(phase.value) * top }] }),
    [top],
  );
}

/** Drives every hop while the user looks on and doesn't write. */
export function useHopClock(): void {
  const reduced = useReducedMotion();
  const cycle = useCrazy() ? HOP_CYCLE_MS / 2.6 : HOP_CYCLE_MS;
  useEffect(() => (reduced ? undefined : whileIdle(() => keepHopping(cycle))), [reduced, cycle]);
}

/** Between hops nothing runs but one timer: an animation that rests would draw every frame anew. */
function keepHopping(cycle: Millis): () => void {
  const rest = cycle * HOP_START;
  const hop = () => {
    if (hopping > 0) {
      phase.set(HOP_START);
      phase.set(withTiming(1, { duration: cycle - rest, easing: Easing.linear }));
    }
    cancel = after(cycle, hop);
  };
  let cancel = after(rest, hop);
  return () => {
    cancel();
    phase.set(0);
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
