import { useCallback, useMemo, useState } from 'react';
import type { CSSAnimationProperties } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { type Film, film } from '@/ui/motion/film';
import { BOUNCE, springAt } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

export type Clip = { readonly film: Film; readonly duration: Millis };

/** A style that plays a clip each time it is asked to. While motion is reduced it plays nothing. */
export function usePlayed(): [CSSAnimationProperties | undefined, (clip: Clip) => void] {
  const reduced = useReducedMotion();
  const [played, set] = useState<{ readonly clip?: Clip; readonly turn: number }>({ turn: 0 });
  const play = useCallback((clip: Clip) => set(({ turn }) => ({ clip, turn: turn + 1 })), []);
  const style = useMemo(() => {
    const { clip, turn } = played;
    if (!clip) return undefined;
    // The same pictures wouldn't start again: every other time the last one shows a little longer.
    const pictures = turn % 2 === 0 ? clip.film : { ...clip.film, '99.99%': clip.film['100%'] };
    return {
      animationName: pictures,
      animationDuration: clip.duration,
      animationTimingFunction: 'linear',
    } as const;
  }, [played]);
  return [reduced ? undefined : style, play];
}

const FRAME_MS: Millis = 20;
/** When the spring has come to rest for the eye. */
const REST_MS: Millis = 1000;

type Key = readonly [ms: Millis, value: number];

/** Goes through these values, and from the last one springs back to 0: `swing([[60, 1], [140, -1]], look)`. */
export function swing(
  keys: readonly Key[],
  look: (
    value: number,
  ) => Parameters<typeof film>[1] extends (p: number) => infer Look ? Look : never,
): Clip {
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
    film: film(Math.round(duration / FRAME_MS), (progress) => look(valueAt(progress * duration))),
  };
}
