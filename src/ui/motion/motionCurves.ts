import type { Millis } from '@/model/records';

/** The control values of a cubic Bézier easing from (0, 0) to (1, 1). */
export type Bezier = readonly [x1: number, y1: number, x2: number, y2: number];
export type MotionCurve = { readonly bezier: Bezier; readonly duration: Millis };
export type SpringSpec = {
  readonly damping: number;
  readonly stiffness: number;
  readonly mass: number;
};

/** Overshoots before it settles. */
export const POP: MotionCurve = { bezier: [0.34, 1.56, 0.64, 1], duration: 450 };
/** Starts fast and finishes softly. */
export const GLIDE: MotionCurve = { bezier: [0.22, 1, 0.36, 1], duration: 550 };
/** For views that a layout change moves. */
export const LAYOUT_GLIDE: MotionCurve = { bezier: GLIDE.bezier, duration: 420 };
export const SNAP: MotionCurve = { bezier: [0.2, 0, 0, 1], duration: 180 };

/** The fade that replaces movement while motion is reduced. */
export const REDUCED_FADE_MS: Millis = 150;

export const BOUNCE: SpringSpec = { damping: 9, stiffness: 260, mass: 0.9 };
/** One small overshoot. */
export const SOFT_BOUNCE: SpringSpec = { damping: 14, stiffness: 190, mass: 1 };

/** The delay of each row of a list after the one above it. */
const STAGGER_MS: Millis = 45;
/** From this row on the delay doesn't grow. */
const STAGGER_MAX_ROWS = 8;

export function staggerDelay(row: number, reduced = false): Millis {
  if (reduced || row <= 0) return 0;
  return Math.min(row, STAGGER_MAX_ROWS) * STAGGER_MS;
}

export function dampingRatio({ damping, stiffness, mass }: SpringSpec): number {
  return damping / (2 * Math.sqrt(stiffness * mass));
}

// A worklet captures the functions that it calls when it is created, so they must be defined above it.

type Polynomial = { readonly a: number; readonly b: number; readonly c: number };

function polynomial(first: number, second: number): Polynomial {
  'worklet';
  const c = 3 * first;
  const b = 3 * (second - first) - c;
  return { a: 1 - c - b, b, c };
}

function valueAt({ a, b, c }: Polynomial, t: number): number {
  'worklet';
  return ((a * t + b) * t + c) * t;
}

/** The eased value at a progress of 0 to 1: `bezierAt(...SNAP.bezier, 0.5)` is about 0.88. */
export function bezierAt(x1: number, y1: number, x2: number, y2: number, x: number): number {
  'worklet';
  const across = polynomial(x1, x2);
  const up = polynomial(y1, y2);

  // Newton's method finds where along the curve it stands above x.
  let t = x;
  for (let step = 0; step < 8; step += 1) {
    const slope = (3 * across.a * t + 2 * across.b) * t + across.c;
    if (Math.abs(slope) < 1e-6) break;
    t -= (valueAt(across, t) - x) / slope;
  }
  return valueAt(up, Math.min(1, Math.max(0, t)));
}

/** The position of a spring that is released at 0 and settles at 1, `ms` after its release. */
export function springAt(spring: SpringSpec, ms: Millis): number {
  const t = ms / 1000;
  const ratio = dampingRatio(spring);
  const natural = Math.sqrt(spring.stiffness / spring.mass);
  const swing = natural * Math.sqrt(1 - ratio * ratio);
  const fading = Math.exp(-ratio * natural * t);
  return 1 - fading * (Math.cos(swing * t) + ((ratio * natural) / swing) * Math.sin(swing * t));
}

/** The eased progress, 0 to 1, after `ms` of a duration. */
export function eased(bezier: Bezier, ms: Millis, duration: Millis): number {
  return bezierAt(...bezier, Math.max(0, Math.min(1, ms / duration)));
}

/** Eases in and out, like Reanimated's default. */
export function gently(progress: number): number {
  const t = Math.max(0, Math.min(1, progress));
  return t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2;
}
