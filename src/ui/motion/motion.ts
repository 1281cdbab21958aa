import {
  type CSSAnimationProperties,
  css,
  Easing,
  FadeOut,
  Keyframe,
  LinearTransition,
  ReduceMotion,
  type WithTimingConfig,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { type Clip, clip, cssKeyframes, type Look } from './keyframes';
import { leaving } from './leaving';
import {
  BOUNCE,
  eased,
  GLIDE,
  gently,
  LAYOUT_GLIDE,
  type MotionCurve,
  REDUCED_FADE_MS,
  SNAP,
  SOFT_BOUNCE,
  type SpringSpec,
  springAt,
  staggerDelay,
} from './motionCurves';

// Animated values. These functions are worklets, so that gestures can call them, too.

export function movement(curve: MotionCurve, duration = curve.duration): WithTimingConfig {
  'worklet';
  return { duration, easing: Easing.bezier(...curve.bezier) };
}

export function move(curve: MotionCurve, to: number, duration?: Millis): number {
  'worklet';
  return withTiming(to, movement(curve, duration));
}

/**
 * Stops a spring when 1/500 of its way is left: that is invisible, and would take as long as everything
 * before.
 */
const REST_ENERGY = 1 / 500 ** 2;

export function bounce(to: number, spring: SpringSpec = BOUNCE): number {
  'worklet';
  return withSpring(to, { ...spring, energyThreshold: REST_ENERGY });
}

/**
 * A style that animates a view when it mounts.
 *
 *     <Animated.View style={[styles.row, glideIn(reduced, index)]} />
 *
 * Use Reanimated's `entering` only for its ready-made fades: with custom keyframes the browser loses the view's
 * position.
 */
export type Entering = CSSAnimationProperties;

export function popIn(reduced: boolean): Entering {
  if (reduced) return fadeIn();
  return enter('pop', settled(BOUNCE), 0, (ms) => ({
    opacity: eased(SNAP.bezier, ms, 180),
    ...jumping(ms, 12),
  }));
}

/** Like `popIn`, but without a fade, like a sticker that is pressed on. */
export function stickOn(reduced: boolean): Entering | undefined {
  if (reduced) return undefined;
  return enter('stick on', settled(BOUNCE), 0, (ms) => ({ opacity: 1, ...jumping(ms, 14) }));
}

function jumping(ms: Millis, lean: number) {
  const arrived = springAt(BOUNCE, ms);
  return { scale: 0.4 + 0.6 * arrived, degrees: -lean * (1 - arrived) };
}

/** Shrinks for a moment and springs back, as a tick box does when ticked. */
export function springBack(reduced: boolean): Entering | undefined {
  if (reduced) return undefined;
  return enter('spring back', settled(BOUNCE), 0, (ms) => ({
    opacity: 1,
    scale: 0.55 + 0.45 * springAt(BOUNCE, ms),
  }));
}

/** Rises into its place. Pass the index to rows of a list, so that they follow one after the other. */
export function glideIn(reduced: boolean, index = 0, distance = 14): Entering {
  if (reduced) return fadeIn();
  return enter(`glide ${distance}`, settled(SOFT_BOUNCE), staggerDelay(index), (ms) => {
    const arrived = springAt(SOFT_BOUNCE, ms);
    return {
      opacity: eased(GLIDE.bezier, ms, 260),
      y: distance * (1 - arrived),
      scale: 0.96 + 0.04 * arrived,
    };
  });
}

/**
 * Slides in from the left (-1) or from the right (1). A view that stays mounted and shows something else
 * slides in again with each new `replayKey`. Equal keyframes wouldn't restart the animation, so every other
 * time they are a hundredth of a pixel aside.
 */
export function slideIn(reduced: boolean, from: -1 | 1, replayKey = 0, distance = 28): Entering {
  const aside = replayKey % 2 === 0 ? 0 : 0.01;
  if (reduced) return fadeIn(aside);
  return enter(`slide ${from * distance} ${aside}`, GLIDE.duration, 0, (ms) => ({
    opacity: eased(GLIDE.bezier, ms, 260),
    x: aside + from * distance * (1 - eased(GLIDE.bezier, ms, GLIDE.duration)),
  }));
}

// Exit animations: <Animated.View exiting={snapOut(reduced)} />

export const snapOut = (reduced: boolean) => fadeOut(reduced ? REDUCED_FADE_MS : SNAP.duration);

/** For the row of a list. */
export const rowOut = (reduced: boolean, crumples = false) =>
  reduced ? fadeOut(REDUCED_FADE_MS) : leave(leaving(reduced, crumples));

/** Animates views that a layout change moves: <Animated.View layout={glideLayout(reduced)} /> */
export const glideLayout = (reduced: boolean) =>
  reduced
    ? undefined
    : LinearTransition.duration(LAYOUT_GLIDE.duration).easing(
        Easing.bezier(...LAYOUT_GLIDE.bezier),
      );

type LookAt = (ms: Millis) => Look;

type Exiting = InstanceType<typeof Keyframe>;

const enteringByKey = new Map<string, Entering>();
const exitingByClip = new Map<Clip, Exiting>();
const keyframesByName = new Map<string, ReturnType<typeof css.keyframes>>();

/** Cached by name: the rows of a list differ only in their delay. */
function cachedKeyframes(name: string, duration: Millis, lookAt: LookAt) {
  const known = keyframesByName.get(name);
  if (known) return known;
  const made = css.keyframes(cssKeyframes(clip(duration, lookAt).keyframes));
  keyframesByName.set(name, made);
  return made;
}

/** Cached by name and delay: a list asks for it at every render of every row. */
function enter(name: string, duration: Millis, delay: Millis, lookAt: LookAt): Entering {
  const key = `${name} after ${delay}`;
  const known = enteringByKey.get(key);
  if (known) return known;

  const made: Entering = {
    animationName: cachedKeyframes(name, duration, lookAt),
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: 'linear',
    animationFillMode: 'backwards',
  };
  enteringByKey.set(key, made);
  return made;
}

/** Cached by clip, for the same reason as `enter`. */
function leave(how: Clip): Exiting {
  const known = exitingByClip.get(how);
  if (known) return known;
  const keyframes = Object.entries(cssKeyframes(how.keyframes));
  const frames = keyframes.map(([percentage, look]) => [Number.parseFloat(percentage), look]);
  const made = new Keyframe(Object.fromEntries(frames)).duration(how.duration);
  exitingByClip.set(how, made);
  return made;
}

function fadeIn(aside = 0): Entering {
  return enter(`fade ${aside}`, REDUCED_FADE_MS, 0, (ms) => ({
    opacity: gently(ms / REDUCED_FADE_MS),
    x: aside,
  }));
}

// While motion is reduced, the runtime skips every animation except those with `ReduceMotion.Never`.
function fadeOut(duration: Millis) {
  return FadeOut.duration(duration).reduceMotion(ReduceMotion.Never);
}

/** How long a spring takes until it looks at rest. */
function settled({ damping, mass }: SpringSpec): Millis {
  return (1000 * Math.log(200)) / (damping / (2 * mass));
}
