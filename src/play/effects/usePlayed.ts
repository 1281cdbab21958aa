import { useCallback, useState } from 'react';
import type { Millis } from '@/model/records';
import { type Clip, clip, type Look, type LookAt, makeKeyframes } from '@/ui/motion/keyframes';
import { BOUNCE, springAt } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

export type Played = Clip & { readonly replayKey: number };

const STILL: Played = {
  keyframes: makeKeyframes(1, () => ({ opacity: 1 })),
  duration: 0,
  replayKey: 0,
};

/** Returns the props for a `Flying`, and a function that plays a clip on it. With reduced motion nothing plays. */
export function usePlayed(): [Played, (clip: Clip) => void] {
  const reduced = useReducedMotion();
  const [played, set] = useState(STILL);
  const play = useCallback(
    (clip: Clip) => set(({ replayKey }) => ({ ...clip, replayKey: replayKey + 1 })),
    [],
  );
  return [reduced ? STILL : played, play];
}

/** How long the spring visibly moves. */
const REST_MS: Millis = 700;

type Key = readonly [ms: Millis, value: number];

/** Returns a function of time that starts at 0, passes through the given values, and then springs back to 0. */
export function swinging(keys: readonly Key[]): (ms: Millis) => number {
  const [end, last] = keys.at(-1) ?? [0, 0];
  return (ms) => {
    if (ms <= 0) return 0;
    if (ms >= end) return last * (1 - springAt(BOUNCE, ms - end));
    const next = keys.findIndex(([at]) => at > ms);
    const [to, value] = keys[next] ?? [end, last];
    const [from, before] = keys[next - 1] ?? [0, 0];
    return before + ((value - before) * (ms - from)) / (to - from);
  };
}

/** A clip for a value that springs back from `end` on, long enough for the spring to come to rest. */
export const clipToRest = (end: Millis, lookAt: (ms: Millis) => Partial<Look>): Clip =>
  clip(end + REST_MS, lookAt);

/**
 * A clip with one value that swings:
 *
 *     swing([[60, 1], [140, -1]], (tilt) => ({ opacity: 1, degrees: 9 * tilt }))
 */
export function swing(keys: readonly Key[], lookAt: LookAt): Clip {
  const valueAt = swinging(keys);
  return clipToRest(keys.at(-1)?.[0] ?? 0, (ms) => lookAt(valueAt(ms)));
}
