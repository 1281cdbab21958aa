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

// Values that animate themselves. Worklets, so that gestures can call them too.

export function movement(curve: MotionCurve, duration = curve.duration): WithTimingConfig {
  'worklet';
  return { duration, easing: Easing.bezier(...curve.bezier) };
}

export function move(curve: MotionCurve, to: number, duration?: Millis): number {
  'worklet';
  return withTiming(to, movement(curve, duration));
}

/** The last five hundredth of a spring's way: nobody sees it, and it would take as long as all before it. */
const UNSEEN = 1 / 500 ** 2;

export function bounce(to: number, spring: SpringSpec = BOUNCE): number {
  'worklet';
  return withSpring(to, { ...spring, energyThreshold: UNSEEN });
}

/**
 * How a view enters: a part of its style.
 *
 *     <Animated.View style={[styles.row, glideIn(reduced, index)]} />
 *
 * The browser forgets the place of a view that enters through Reanimated's `entering` with frames of
 * its own, so that is only for the ready-made fades.
 */
export type Entering = CSSAnimationProperties;

export function popIn(reduced: boolean): Entering {
  if (reduced) return fadeIn();
  return enter('pop', settled(BOUNCE), 0, (ms) => ({
    opacity: eased(SNAP.bezier, ms, 180),
    ...jumping(ms, 12),
  }));
}

/** Like `popIn`, but there from the start: a sticker that is pressed on. */
export function stickOn(reduced: boolean): Entering | undefined {
  if (reduced) return undefined;
  return enter('stick on', settled(BOUNCE), 0, (ms) => ({ opacity: 1, ...jumping(ms, 14) }));
}

function jumping(ms: Millis, lean: number) {
  const arrived = springAt(BOUNCE, ms);
  return { scale: 0.4 + 0.6 * arrived, degrees: -lean * (1 - arrived) };
}

/** Small for a moment, then back at its size: what a tick does. */
export function springBack(reduced: boolean): Entering | undefined {
  if (reduced) return undefined;
  return enter('spring back', settled(BOUNCE), 0, (ms) => ({
    opacity: 1,
    scale: 0.55 + 0.45 * springAt(BOUNCE, ms),
  }));
}

/** Rises into its place; rows of a list one after the other by their index. */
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

// How a view leaves: <Animated.View exiting={snapOut(reduced)} />

export const snapOut = (reduced: boolean) => fadeOut(reduced ? REDUCED_FADE_MS : SNAP.duration);

/** For the row of a list. */
export const rowOut = (reduced: boolean, crumples = false) =>
  reduced ? fadeOut(REDUCED_FADE_MS) : leave(leaving(reduced, crumples));

/** How neighbours move up: <Animated.View layout={glideLayout(reduced)} /> */
export const glideLayout = (reduced: boolean) =>
  reduced
    ? undefined
    : LinearTransition.duration(LAYOUT_GLIDE.duration).easing(
        Easing.bezier(...LAYOUT_GLIDE.bezier),
      );

type LookAt = (ms: Millis) => Look;

type LeavingFrames = InstanceType<typeof Keyframe>;

const entering = new Map<string, Entering>();
const waysOut = new Map<Clip, LeavingFrames>();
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
  const known = entering.get(key);
  if (known) return known;

  const made: Entering = {
    animationName: cachedKeyframes(name, duration, lookAt),
    animationDuration: duration,
    animationDelay: delay,
    animationTimingFunction: 'linear',
    animationFillMode: 'backwards',
  };
  entering.set(key, made);
  return made;
}

/** Cached by clip, for the same reason as `enter`. */
function leave(how: Clip): LeavingFrames {
  const known = waysOut.get(how);
  if (known) return known;
  const keyframes = Object.entries(cssKeyframes(how.keyframes));
  const frames = keyframes.map(([percentage, look]) => [Number.parseFloat(percentage), look]);
  const made = new Keyframe(Object.fromEntries(frames)).duration(how.duration);
  waysOut.set(how, made);
  return made;
}

function fadeIn(aside = 0): Entering {
  return enter(`fade ${aside}`, REDUCED_FADE_MS, 0, (ms) => ({
    opacity: gently(ms / REDUCED_FADE_MS),
    x: aside,
  }));
}

// The runtime drops every animation while motion is reduced; the short fade is meant to stay.
function fadeOut(duration: Millis) {
  return FadeOut.duration(duration).reduceMotion(ReduceMotion.Never);
}

/** When a spring has come to rest for the eye. */
function settled({ damping, mass }: SpringSpec): Millis {
  return (1000 * Math.log(200)) / (damping / (2 * mass));
}
