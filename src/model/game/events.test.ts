import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { endEvent } from './endEvent';
import { EVENTS, eventDue } from './events';
import { MERCHANT_HATS } from './gear';
import { buy, merchantDeal } from './shop';

const NOW = 1_000_000;

describe('an event', () => {
  it('is due when enough was done, and not again for 12 to 30 actions', () => {
    const save = gameAt({}, { actions: 15 });
    expect(eventDue(save, 'farm', draws(0.3, 0))).toMatchObject({
      event: 'crows',
      game: { nextEventAt: 27 },
    });
    expect(eventDue(save, 'inn', draws(0.999, 0.999))).toMatchObject({
      event: 'nap',
      game: { nextEventAt: 45 },
    });
    const early = { ...save, nextEventAt: 16 };
    expect(eventDue(early, 'inn', draws()).game).toBe(early);
  });

  it('is due too when a damaged save has lost its count of actions', () => {
    const save = gameAt({}, { actions: 0, nextEventAt: 5000 });
    expect(eventDue(save, 'inn', draws(0, 0)).game.nextEventAt).toBe(12);
  });

  it('has a squirrel take the best logs there are, or bring more', () => {
    const save = gameAt({}, { bank: { twig: 9, oak: 1 } });
    const missed = endEvent(save, 'squirrel', 0, draws(), NOW);
    expect(missed.message).toBe('Too slow. The squirrel kept two oak logs 🐿️');
    expect(missed.game.bank).toEqual({ twig: 9, oak: 0 });
    expect(endEvent(save, 'squirrel', 1, draws(), NOW)).toMatchObject({
      game: { bank: { twig: 9, oak: 3 } },
      levelUp: { skill: 'woodcutting', level: 2 },
    });
    expect(endEvent(gameAt({}), 'squirrel', 1, draws(), NOW).game.bank).toEqual({ twig: 2 });
  });

  it('pays for each star, and only for all of them with a chance of a gem', () => {
    const four = endEvent(gameAt({}), 'meteor', 4, draws(), NOW);
    expect(four.game).toMatchObject({ bank: { starstone: 4 }, xp: { mining: 100 } });
    expect(endEvent(gameAt({}), 'meteor', 5, draws(0), NOW).gem).toBe('royalhotdog');
  });

  it('changes nothing for who was too slow and had nothing to lose', () => {
    for (const { id, play } of EVENTS) {
      if (play === 'visual') continue;
      expect(endEvent(gameAt({}), id, 0, () => 0, NOW).game).toEqual(gameAt({}));
    }
  });

  it('brings a merchant, for ten minutes, with a hat that the hero lacks', () => {
    let save = gameAt({}, { coins: 9000 });
    for (const { id, price } of MERCHANT_HATS) {
      save = endEvent(save, 'merchant', 1, draws(0), NOW).game;
      const deal = merchantDeal(save, NOW + 599_999);
      expect(deal).toMatchObject({ id, price });
      expect(merchantDeal(save, NOW + 600_000)).toBeNull();
      if (deal) save = buy(save, deal);
      expect(merchantDeal(save, NOW)).toBeNull();
    }
    expect(endEvent(save, 'merchant', 1, draws(0), NOW)).toMatchObject({
      game: save,
      message: 'The merchant admires your hats. You have them all 🎩',
    });
  });
});
