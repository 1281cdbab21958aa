import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { canCraft, craft, forgeOffer, itemsMissing } from './craft';
import { wear } from './gear';
import { RECIPES } from './recipes';

/** No gem, no trinket, no pet. */
const NO_LUCK = [0.99, 0.99, 0.99];

describe('the forge', () => {
  it('makes gear, and puts it on if it is better than what the player wears', () => {
    const worn = { hat: 'party_hat', axe: 'silver_axe' };
    const save = gameAt({ crafting: 5 }, { worn, bank: { twig: 5, copper: 4 } });
    const crown = craft(save, 'twig_crown', 'forge', draws(...NO_LUCK));
    expect(crown).toMatchObject({ xp: 15, item: 'twig_crown', game: { owned: ['twig_crown'] } });
    const axe = craft(crown.game, 'copper_axe', 'forge', draws(...NO_LUCK));
    expect(axe.game.worn).toEqual({ hat: 'twig_crown', axe: 'silver_axe' });
    expect(axe.game.bank).toEqual({ twig: 0, copper: 0 });
    expect(wear(axe.game, 'copper_axe').worn.axe).toBe('copper_axe');
    expect(wear(axe.game, 'twig_crown').worn).toEqual({ axe: 'silver_axe' });
  });

  it('gives experience for gear that the player already has, and doesn’t put it on', () => {
    const save = gameAt({}, { owned: ['twig_crown'], bank: { twig: 3 } });
    const again = craft(save, 'twig_crown', 'forge', draws(0.99, 0));
    expect(again).toMatchObject({ xp: 15, item: null, pet: 'robot', levelUp: 2 });
    expect(again.game).toMatchObject({ owned: ['twig_crown'], worn: {}, bank: { twig: 0 } });
    expect(craft(again.game, 'twig_crown', 'forge', draws()).game).toBe(again.game);
  });

  it('lists new gear before owned gear, and the items that it still needs', () => {
    const save = gameAt({}, { owned: ['twig_crown', 'copper_axe'], bank: { twig: 1 } });
    const offer = forgeOffer(save).map(({ id }) => id);
    expect(offer).toEqual([
      'pebble_boots',
      'copper_rod',
      'copper_pick',
      'copper_sword',
      'leaf_cape',
      'copper_axe',
      'twig_crown',
    ]);
    const cape = RECIPES.find(({ id }) => id === 'leaf_cape');
    expect(cape && itemsMissing(save, cape)).toEqual([
      { item: 'oak', n: 4 },
      { item: 'twig', n: 1 },
    ]);
    expect(cape && canCraft(save, cape)).toBe(false);
  });
});
