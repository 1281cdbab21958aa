import { describe, expect, it } from 'vitest';
import { distanceTo, moveAmong, shiftOf, targetOf } from './places';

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

  it('moves by the height of the rows it passes', () => {
    expect(distanceTo(HEIGHTS, 0, 1)).toBe(60);
    expect(distanceTo(HEIGHTS, 2, 0)).toBe(-100);
  });

  it.each([
    ['among the same rows', 'abcd', 0, 2, 'bcad'],
    ['when another came on top', 'xabcd', 0, 2, 'xbcad'],
    ['first', 'xabcd', 2, 0, 'cxabd'],
    ['when the row that it was dropped below is gone', 'abd', 0, 2, 'bad'],
    ['where it stands by now', 'bcad', 0, 2, 'bcad'],
    ['when it is gone itself', 'bcd', 0, 2, 'bcd'],
  ])('lands %s', (_, now, from, to, landed) => {
    const move = moveAmong([...'abcd'], [...now], from, to);
    const rows = [...now];
    if (move) rows.splice(move[1], 0, ...rows.splice(move[0], 1));
    expect(rows.join('')).toBe(landed);
  });

  it('only shifts the rows that it passes', () => {
    const shifts = (from: number, to: number) => [0, 1, 2, 3].map((i) => shiftOf(i, from, to, 40));
    expect(shifts(0, 2)).toEqual([0, -40, -40, 0]);
    expect(shifts(3, 2)).toEqual([0, 0, 40, 0]);
  });
});
