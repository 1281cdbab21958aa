import { describe, expect, it } from 'vitest';
import {
  BOUNCE,
  bezierAt,
  dampingRatio,
  GLIDE,
  POP,
  SNAP,
  springAt,
  staggerDelay,
} from './motionCurves';

describe('curves', () => {
  it.each([
    ['SNAP', SNAP, 0.8778],
    ['GLIDE', GLIDE, 0.9614],
    ['POP, past its target', POP, 1.0874],
  ])('eases along %s', (_, { bezier }, middle) => {
    expect(bezierAt(...bezier, 0)).toBeCloseTo(0);
    expect(bezierAt(...bezier, 0.5)).toBeCloseTo(middle, 4);
    expect(bezierAt(...bezier, 1)).toBeCloseTo(1);
  });
});

describe('a spring', () => {
  it('leaves at rest, overshoots and settles', () => {
    expect(dampingRatio(BOUNCE)).toBeCloseTo(0.294, 3);
    expect(springAt(BOUNCE, 0)).toBe(0);
    expect(springAt(BOUNCE, 1)).toBeLessThan(0.001);
    // The first peak of a damped spring lies half a swing away, at 1 + e^(-π ζ / √(1 - ζ²)).
    expect(springAt(BOUNCE, 193.4)).toBeCloseTo(1.38, 2);
    expect(springAt(BOUNCE, 2000)).toBeCloseTo(1, 3);
  });
});

it.each([
  [0, 0],
  [-3, 0],
  [3, 135],
  [20, 360],
])('lets row %i enter after %i ms', (row, delay) => {
  expect(staggerDelay(row)).toBe(delay);
  expect(staggerDelay(row, true)).toBe(0);
});
