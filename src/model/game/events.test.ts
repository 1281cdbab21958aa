import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { endEvent } from './endEvent';
import { EVENTS, eventDue } from './events';
import { MERCHANT_HATS } from './gear';
import { buy, merchantDeal } from './shop';

const NOW = 1_000_000;

describe('an event', () => {
  it('starts after enough actions, and the next one 12 to 30 actions later', () => {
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

  it('still starts if the count of actions in the save is damaged', () => {
    const save = gameAt({}, { actions: 0, nextEventAt: 5000 });
    expect(eventDue(save, 'inn', draws(0, 0)).game.nextEventAt).toBe(12);
  });

  it('in which a squirrel takes the best logs, or brings more if it is caught', () => {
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

  it('gives a starstone for each meteor, and a chance of a gem for all of them', () => {
    const four = endEvent(gameAt({}), 'meteor', 4, draws(), NOW);
    expect(four.game).toMatchObject({ bank: { starstone: 4 }, xp: { mining: 100 } });
    expect(endEvent(gameAt({}), 'meteor', 5, draws(0), NOW).gem).toBe('royalhotdog');
  });

  it('changes nothing for a player who was too slow and owns nothing', () => {
    for (const { id, play } of EVENTS) {
      if (play === 'visual') continue;
      expect(endEvent(gameAt({}), id, 0, () => 0, NOW).game).toEqual(gameAt({}));
    }
  });

  it('brings a merchant for ten minutes, with a hat that the player doesn’t have', () => {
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
