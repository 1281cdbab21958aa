import { expect, it } from 'vitest';
import { hopOffset, overshoot } from './hopCurve';

it.each([
  [0, 0],
  [0.5, 0],
  [0.7, 0],
  [0.75, -1.087],
  [0.8, -1],
  [0.85, 0.305],
  [0.9, 0.2],
  [1, 0],
  [1.75, -1.087],
])('at phase %f stands %f hop heights below rest', (phase, offset) => {
  expect(hopOffset(phase)).toBeCloseTo(offset, 3);
});

it.each([
  [-1, 0],
  [0.25, 0.816],
  [0.75, 1.06],
  [2, 1],
])('overshoots at %f to %f', (x, eased) => {
  expect(overshoot(x)).toBeCloseTo(eased, 3);
});
