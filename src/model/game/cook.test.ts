import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { cook, cookResult, cookZone } from './cook';
import { dishesInBag } from './dishes';

/** No gem, no trinket, no pet. */
const NO_LUCK = [0.99, 0.99, 0.99];

describe('cooking', () => {
  it('uses up what it can cook, and burns it after a miss', () => {
    const save = gameAt({}, { bank: { minnow: 1, trout: 1 } });
    expect(dishesInBag(save).map(({ raw }) => raw)).toEqual(['minnow', 'trout']);
    const good = cook(save, 'minnow', 'perfect', 'inn', draws(...NO_LUCK));
    expect(good).toMatchObject({ xp: 17, item: 'cooked_minnow', game: { bank: { minnow: 0 } } });
    const burnt = cook(save, 'minnow', 'miss', 'inn', draws());
    expect(burnt).toMatchObject({ xp: 0, item: 'charcoal', game: { actions: 1 } });
    for (const raw of ['trout', 'salmon', 'twig']) {
      expect(cook(save, raw, 'good', 'inn', draws()).game).toBe(save);
    }
  });

  it('has a golden zone that grows with the level', () => {
    expect([cookZone(1, 30), cookZone(40, 30), cookZone(99, 1)]).toEqual([0.14, 0.2, 0.42]);
    expect([0.6, 0.62, 0.67, 0.74, 0.76].map((heat) => cookResult(heat, 0.14))).toEqual([
      'early',
      'good',
      'perfect',
      'good',
      'burnt',
    ]);
  });
});
