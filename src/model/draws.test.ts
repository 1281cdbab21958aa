import { expect, it } from 'vitest';
import { parkMiller } from './draws';

it('returns the same numbers on every device', () => {
  const draw = parkMiller(17);
  const points = Array.from({ length: 70 }, () => ({ x: draw(), y: draw(), s: draw(), t: draw() }));
  expect(points[0]?.y).toBeCloseTo(0.2361, 4);
  const large = points.flatMap(({ s }, at) => (s > 0.9 ? [at] : []));
  expect(large).toEqual([3, 19, 22, 31, 34, 60, 61]);
});
