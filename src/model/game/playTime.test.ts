import { expect, it } from 'vitest';
import { gameAt } from '@/testing/gameAt';
import { addPlay, playGap } from './playTime';

it('adds up the time between touches, and reports once that it has reached an hour', () => {
  expect([playGap(null, 9), playGap(0, 100_000), playGap(5000, 4000), playGap(1, 9)]).toEqual([
    0, 30_000, 0, 8,
  ]);
  const save = gameAt({}, { playMs: 3_599_000 });
  const full = addPlay(save, 2000);
  expect(full).toMatchObject({ unlocked: true, game: { playMs: 3_601_000 } });
  expect(addPlay(full.game, 2000).unlocked).toBe(false);
  expect(addPlay(save, 0).game).toBe(save);
});
