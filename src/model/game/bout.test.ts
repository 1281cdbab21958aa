import { describe, expect, it } from 'vitest';
import { drawsOf } from '@/model/draws';
import { draws } from '@/testing/draws';
import { type Bout, boutOver, boutStep, fightSpec, layBar, startBout, strikeAt } from './bout';
import { fight } from './fight';
import { type Foe, foeById } from './foes';
import { NO_WIGGLETON } from './gameSave';

const foe = (id: string) => foeById(id) as Foe;
const GOOSE = fightSpec(1, foe('goose'), 0);
const VOID = fightSpec(70, foe('void'), 4);

describe('a bout', () => {
  it('gets easier with the player’s level and sword', () => {
    expect(GOOSE).toMatchObject({ periodMs: 1100, zone: 0.28, patienceMs: 4400, spikes: 0 });
    expect(fightSpec(51, foe('goose'), 0)).toMatchObject({ periodMs: 1375, zone: 0.34 });
    expect(VOID).toMatchObject({ periodMs: 650, minPeriodMs: 390, patienceMs: 1625, spikes: 2 });
  });

  it('moves its zone well away each time, and keeps all of it on the bar', () => {
    const rand = drawsOf('bars');
    let bar = layBar(VOID, rand);
    for (let laid = 0; laid < 500; laid += 1) {
      const next = layBar(VOID, rand, bar.centre);
      expect(Math.abs(next.centre - bar.centre)).toBeGreaterThan(0.2199);
      expect(Math.abs(next.centre - 0.5) + next.zone / 2).toBeLessThan(0.4601);
      bar = next;
    }
  });

  it('judges a strike by where the marker is, spikes first', () => {
    const bar = { centre: 0.5, zone: 0.25, spikes: [0.4] };
    expect([0.5, 0.53, 0.625, 0.7, 0.42].map((position) => strikeAt(position, bar))).toEqual([
      'perfect',
      'perfect',
      'hit',
      'miss',
      'spike',
    ]);
  });

  it('is won by strikes, which count more in a row, and lost with the last heart', () => {
    const damages: number[] = [];
    let bout = startBout(VOID);
    while (!boutOver(bout)) {
      const step = boutStep(bout, damages.length === 1 ? 'perfect' : 'hit', VOID);
      damages.push(step.damage);
      bout = step.bout;
    }
    expect(damages).toEqual([1, 2, 1, 1, 2, 2, 2, 2]);
    expect([boutOver(bout), bout.hp, bout.periodMs]).toEqual(['won', 0, 469]);
    const harm = ['miss', 'spike', 'timeout'] as const;
    const lost = harm.reduce(
      (last, strike) => boutStep(last, strike, GOOSE).bout,
      startBout(GOOSE),
    );
    expect([boutOver(lost), lost.strikes]).toEqual(['lost', 2]);
  });

  it('pays for a win, more for a neat one, and nothing against a foe above the level', () => {
    const won: Bout = { ...startBout(GOOSE), hp: 0, strikes: 4, perfects: 2 };
    const save = { ...NO_WIGGLETON, worn: { sword: 'copper_sword' } };
    const neat = fight(save, 'goose', won, 'arena', draws(0.99, 0.99, 0.99));
    expect(neat).toMatchObject({ xp: 50, coins: 8, item: 'twig', levelUp: 2 });
    expect(neat.game).toMatchObject({
      coins: 8,
      bank: { twig: 2 },
      found: ['foe:goose', 'item:twig'],
    });
    const plain = fight(save, 'goose', { ...won, strikes: 5 }, 'arena', draws(0, 0.99, 0.99));
    expect([plain.xp, plain.coins]).toEqual([33, 3]);
    const lost = fight(save, 'goose', startBout(GOOSE), 'arena', draws());
    expect(lost).toMatchObject({ xp: 0, coins: 0, game: { actions: 1, last: 'combat' } });
    expect(fight(save, 'troll', won, 'arena', draws()).game).toBe(save);
  });
});
