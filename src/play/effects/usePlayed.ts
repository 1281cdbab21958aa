import { useCallback, useState } from 'react';
import type { Millis } from '@/model/records';
import { type Film, film, type LookAt } from '@/ui/motion/film';
import { BOUNCE, springAt } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

export type Clip = { readonly film: Film; readonly duration: Millis };
export type Played = Clip & { readonly turn: number };

const STILL: Played = { film: film(1, () => ({ opacity: 1 })), duration: 0, turn: 0 };

/** For a `Flying` that plays a clip each time it is asked to. While motion is reduced it plays nothing. */
export function usePlayed(): [Played, (clip: Clip) => void] {
  const reduced = useReducedMotion();
  const [played, set] = useState(STILL);
  const play = useCallback((clip: Clip) => set(({ turn }) => ({ ...clip, turn: turn + 1 })), []);
  return [reduced ? STILL : played, play];
}

const FRAME_MS: Millis = 20;
/** When the spring has come to rest for the eye. */
const REST_MS: Millis = 700;

type Key = readonly [ms: Millis, value: number];

/**
 * Goes through these values from 0 on, and springs back to 0 from the last:
 *
 *     swing([[60, 1], [140, -1]], (tilt) => ({ opacity: 1, turn: 9 * tilt }))
 */
export function swing(keys: readonly Key[], lookAt: LookAt): Clip {
  const [end, last] = keys.at(-1) ?? [0, 0];
  const duration = end + REST_MS;
  const valueAt = (ms: Millis) => {
    if (ms >= end) return last * (1 - springAt(BOUNCE, ms - end));
    const next = keys.findIndex(([at]) => at > ms);
    const [to, value] = keys[next] ?? [end, last];
    const [from, before] = keys[next - 1] ?? [0, 0];
    return before + ((value - before) * (ms - from)) / (to - from);
  };
  return {
    duration,
    film: film(Math.round(duration / FRAME_MS), (progress) => lookAt(valueAt(progress * duration))),
  };
}
