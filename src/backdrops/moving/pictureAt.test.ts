import { expect, it } from 'vitest';
import { film } from '@/ui/motion/film';
import { pictureAt } from './pictureAt';

it('stops between two pictures where it is', () => {
  const way = film(4, (progress) => ({ x: 100 * progress, turn: -40 * progress }));
  expect(pictureAt(way, 0)).toEqual({ x: 0, turn: expect.closeTo(0) });
  expect(pictureAt(way, 0.375)).toEqual({ x: 37.5, turn: -15 });
  expect(pictureAt(way, 1)).toEqual({ x: 100, turn: -40 });
});
