import { describe, expect, it } from 'vitest';
import { gameAt } from '@/testing/gameAt';
import { areaOpen, chosenAt, levelMissing, PLACES, resourcesAt } from './places';

describe('the map', () => {
  const place = (id: string) => PLACES.find((one) => one.id === id) ?? PLACES[0];

  it('opens an area at a total level, and says which level each place needs', () => {
    expect(areaOpen(gameAt({ mining: 53 }), 'spooky')).toBe(false);
    const save = gameAt({ mining: 54 });
    expect(areaOpen(save, 'spooky')).toBe(true);
    expect(levelMissing(save, place('crypt'))).toEqual({ skill: 'combat', level: 45 });
    expect(levelMissing(save, place('frost_mine'))).toBeNull();
    expect(levelMissing(save, place('inn'))).toBeNull();
  });

  it('selects the chosen resource, or the best one for the player’s level', () => {
    const forest = resourcesAt(place('forest'));
    const chosen = (level: number, id?: string) => chosenAt(forest, level, id)?.id;
    expect([chosen(12), chosen(12, 'twig'), chosen(12, 'maple')]).toEqual(['oak', 'twig', 'oak']);
    expect(chosenAt(resourcesAt(place('star_grove')), 1)?.id).toBe('starwood');
  });
});
