import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { growth, harvest, plant, plotsOf, settleClock } from './farm';
import { seedsInBag } from './seeds';

const MINUTE = 60_000;

describe('the farm', () => {
  const save = gameAt({}, { bank: { seed_potato: 2, seed_carrot: 1 } });
  const planted = plant(save, 1, 'potato', 5 * MINUTE);

  it('grows what is planted, and lets it be picked once it is ripe', () => {
    expect(seedsInBag(save).map(({ id }) => id)).toEqual(['potato', 'carrot']);
    expect(planted).toMatchObject({ last: 'farming', bank: { seed_potato: 1 } });
    expect(plant(planted, 1, 'potato', 0)).toBe(planted);
    expect(plant(save, 3, 'potato', 0)).toBe(save);
    expect(plant(save, 0, 'carrot', 0)).toBe(save);
    const potato = { seed: 'potato', at: 5 * MINUTE };
    expect(plotsOf(planted)[1]).toEqual(potato);
    expect([15, 25, 99].map((minute) => growth(potato, minute * MINUTE))).toEqual([0.5, 1, 1]);
    expect(harvest(planted, 1, 24 * MINUTE, draws())).toMatchObject({ n: 0, game: planted });
    const picked = harvest(planted, 1, 25 * MINUTE, draws(0.99, 0.99, 0.99));
    expect(picked).toMatchObject({ n: 6, xp: 30, levelUp: 2, game: { bank: { potato: 6 } } });
    expect(plotsOf(picked.game)).toEqual(plotsOf(save));
  });

  it('has its own pet and its own event', () => {
    const due = { ...planted, actions: 14 };
    const picked = harvest(due, 1, 25 * MINUTE, draws(0, 0.99, 0, 0.3, 0));
    expect(picked).toMatchObject({ n: 3, pet: 'snail', event: 'crows' });
  });

  it('keeps crops growing after the clock was set back', () => {
    const crop = (now: number) => settleClock(planted, now).plots[1];
    expect(crop(5 * MINUTE)).toBe(planted.plots[1]);
    expect(crop(2 * MINUTE)).toEqual({ seed: 'potato', at: 2 * MINUTE });
    expect(growth({ seed: 'potato', at: 5 * MINUTE }, 2 * MINUTE)).toBe(0);
  });

  it('has more plots at higher levels', () => {
    const plots = [29, 30, 60].map((farming) => plotsOf(gameAt({ farming })).length);
    expect(plots).toEqual([3, 4, 5]);
  });
});
