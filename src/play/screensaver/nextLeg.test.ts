import { expect, it } from 'vitest';
import { type Motion, nextLeg } from './nextLeg';

const ROOM = { width: 280, height: 711 };
const from = (fields: Partial<Motion>): Motion => ({ x: 140, y: 140, vx: 90, vy: 64.8, ...fields });

it('moves straight to the next wall, and bounces off it', () => {
  const { next, seconds, hits } = nextLeg(from({}), ROOM);
  expect(seconds).toBeCloseTo(1.556, 3);
  expect(next).toEqual({ x: 280, y: 140 + 64.8 * seconds, vx: -90, vy: 64.8 });
  expect(hits).toBe(1);
  expect(nextLeg(next, ROOM).next).toMatchObject({ x: 0, vx: 90 });
});

it('hits a corner when it reaches both walls in the same frame', () => {
  const corner = nextLeg(from({ x: 190, y: 711 - 64.8 - 0.5 }), ROOM);
  expect(corner).toMatchObject({ hits: 2, next: { x: 280, y: 711, vx: -90, vy: -64.8 } });
});
