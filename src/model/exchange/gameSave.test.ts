import { describe, expect, it } from 'vitest';
import { levelOf, NO_WIGGLETON, normalize, totalLevel, xpFor } from './gameSave';

describe('the game save', () => {
  it('is completed from anything stored', () => {
    expect(normalize(null)).toEqual(NO_WIGGLETON);
    expect(normalize({ plots: [], xp: { fishing: 50 }, coins: null, later: 1 })).toEqual({
      ...NO_WIGGLETON,
      xp: { ...NO_WIGGLETON.xp, fishing: 50 },
      later: 1,
    });
    expect(totalLevel(NO_WIGGLETON)).toBe(7);
  });

  it('has levels that start where the curve says', () => {
    expect([0, 1, 2, 2.9, 3, 5, 10, 50, 99, 150].map(xpFor)).toEqual([
      0, 0, 12, 12, 51, 221, 1211, 42520, 182287, 182287,
    ]);
    expect([-1, Number.NaN, 11, 12, 60, 182286, 182287, 1e9].map(levelOf)).toEqual([
      1, 1, 1, 2, 3, 98, 99, 99,
    ]);
  });
});
