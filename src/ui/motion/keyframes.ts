import type { Millis } from '@/model/records';

/** How something looks at one moment. */
export type Look = {
  readonly opacity: number;
  readonly x?: number;
  readonly y?: number;
  readonly scale?: number;
  /** Rotation, clockwise. */
  readonly degrees?: number;
  readonly scaleY?: number;
};

/**
 * The look at each progress of an animation, from 0 to 1. Leave out the opacity unless it changes: a layer
 * that only moves is cheaper.
 */
export type LookAt = (progress: number) => Partial<Look>;

/** Looks at equal distances, from the start of an animation to its end. */
export type Keyframes = readonly Partial<Look>[];

/**
 * Samples an animation at `steps` + 1 moments. The phone and the browser interpolate linearly between them
 * by themselves, so no script runs while something moves.
 */
export const makeKeyframes = (steps: number, lookAt: LookAt): Keyframes =>
  Array.from({ length: steps + 1 }, (_, step) => lookAt(step / steps));

type CssKeyframe = ReturnType<typeof styleOf>;
type CssKeyframes = { readonly [percentage: string]: CssKeyframe };

const FRAME_MS: Millis = 20;

export type Clip = { readonly keyframes: Keyframes; readonly duration: Millis };

/** Keyframes from a function of milliseconds, such as a spring: no spring runs alike on phone and browser. */
export const clip = (duration: Millis, lookAt: (ms: Millis) => Partial<Look>): Clip => ({
  duration,
  keyframes: makeKeyframes(Math.round(duration / FRAME_MS), (progress) =>
    lookAt(duration * progress),
  ),
});

/**
 * Keyframes for a style's `animationName`. Equal keyframes wouldn't restart the animation, so to replay it
 * pass `again` every other time: that adds one keyframe that changes nothing visible.
 */
export function cssKeyframes(keyframes: Keyframes, again = false): CssKeyframes {
  const entries = keyframes.map((look, at) => [
    `${(100 * at) / (keyframes.length - 1)}%`,
    styleOf(look),
  ]);
  const last = again ? { '99.99%': styleOf(keyframes.at(-1) ?? {}) } : {};
  return { ...Object.fromEntries(entries), ...last };
}

const styleOf = ({ opacity, x = 0, y = 0, scale = 1, degrees = 0, scaleY = 1 }: Partial<Look>) => ({
  ...(opacity !== undefined && { opacity }),
  transform: [
    { translateX: x },
    { translateY: y },
    { scale },
    { rotate: `${degrees}deg` },
    { scaleY },
  ],
});
