import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { gather } from './gather';
import { callPet } from './pets';

/** No gem, no trinket, no pet. */
const NO_LUCK = [0.99, 0.99, 0.99];

describe('gathering', () => {
  it('gives two items for a perfect try, and more experience with a better tool', () => {
    const save = gameAt({}, { owned: ['copper_axe'], worn: { axe: 'copper_axe' } });
    const result = gather(save, 'woodcutting', 'twig', 'perfect', 'forest', draws(...NO_LUCK));
    expect(result).toMatchObject({ xp: 17, item: 'twig', levelUp: 2, event: null, pet: null });
    expect(result.game).toMatchObject({ bank: { twig: 2 }, actions: 1, found: ['item:twig'] });
  });

  it('gives nothing for a miss, or for an item above the player’s level', () => {
    const save = gameAt({}, { actions: 14 });
    for (const [id, quality] of [
      ['minnow', 'miss'],
      ['trout', 'perfect'],
    ] as const) {
      const { game, ...result } = gather(save, 'fishing', id, quality, 'lake', draws(0, 0));
      expect(result).toMatchObject({ xp: 0, item: null, event: 'goldfish' });
      expect(game).toEqual({ ...save, actions: 15, last: 'fishing', nextEventAt: 27 });
    }
  });

  it('can find a pet, which follows the player if no other does', () => {
    const luck = draws(0.99, 0.001, 0.9, 0);
    const { game, trinket, pet } = gather(gameAt({}), 'mining', 'pebble', 'good', 'mine', luck);
    expect([trinket, pet]).toEqual(['propeller_cap', 'hedgehog']);
    expect(game).toMatchObject({ owned: ['propeller_cap'], pets: ['hedgehog'], pet: 'hedgehog' });
    expect(callPet(game, 'hedgehog').pet).toBeNull();
    expect(callPet(game, 'otter')).toBe(game);
  });
});
