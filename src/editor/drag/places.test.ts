import { describe, expect, it } from 'vitest';
import { distanceTo, shiftOf, targetOf } from './places';

const HEIGHTS = [40, 60, 40];

describe('a dragged row', () => {
  it.each([
    ['over the next one takes its place', 0, 55, 1],
    ['that barely moves stays', 0, 15, 0],
    ['far above the list comes first', 2, -900, 0],
    ['far below the list comes last', 0, 900, 2],
  ])('%s', (_, from, translation, target) => {
    expect(targetOf(HEIGHTS, from, translation)).toBe(target);
  });

  it('travels over the rows it passes', () => {
    expect(distanceTo(HEIGHTS, 0, 1)).toBe(60);
    expect(distanceTo(HEIGHTS, 2, 0)).toBe(-100);
  });

  it('is made room for by just these rows', () => {
    const shifts = (from: number, to: number) => [0, 1, 2, 3].map((i) => shiftOf(i, from, to, 40));
    expect(shifts(0, 2)).toEqual([0, -40, -40, 0]);
    expect(shifts(3, 2)).toEqual([0, 0, 40, 0]);
  });
});
