import { bezierAt, POP } from './motionCurves';

/** The phase at which the hop starts. Before that, the cycle is at rest. */
export const HOP_START = 0.7;

/** Phases of the cycle with the offset at each, in hop heights. Up is negative. */
export const HOP_KEYS = [
  [HOP_START, 0],
  [0.8, -1],
  [0.9, 0.2],
  [1, 0],
] as const;

/** Eases from 0 to 1, past the target and back: `overshoot(0.5)` is about 1.09. */
export function overshoot(x: number): number {
  'worklet';
  if (x <= 0) return 0;
  return x >= 1 ? 1 : bezierAt(...POP.bezier, x);
}

/** The offset at a phase, in hop heights: `hopOffset(0.8)` is -1, the top of the hop. */
export function hopOffset(phase: number): number {
  'worklet';
  const place = phase - Math.floor(phase);
  let start = 0;
  let from = 0;
  for (const [end, to] of HOP_KEYS) {
    if (end > start && place <= end) {
      return from + (to - from) * overshoot((place - start) / (end - start));
    }
    start = end;
    from = to;
  }
  return from;
}
