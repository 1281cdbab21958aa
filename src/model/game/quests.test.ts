import { describe, expect, it } from 'vitest';
import { draws } from '@/testing/draws';
import { gameAt } from '@/testing/gameAt';
import { boardToday, handIn } from './quests';

const DAY = '2027-01-01';

describe('the innkeeper', () => {
  it('asks for three items a day, with a bonus for all of them', () => {
    let save = boardToday(gameAt({}, { bank: { twig: 3 } }), DAY);
    expect(boardToday(save, DAY)).toBe(save);
    expect(boardToday(save, '2027-01-02').quests.day).toBe('2027-01-02');
    const { list } = save.quests;
    expect(new Set(list.map(({ item }) => item)).size).toBe(3);
    const short = { ...save, bank: {} };
    expect(handIn(short, 0, draws())).toMatchObject({ ok: false, game: short });
    save = { ...save, bank: Object.fromEntries(list.map(({ item, n }) => [item, n])) };
    const results = [0, 1, 2].map((index) => {
      const result = handIn(save, index, index === 2 ? draws(0) : draws());
      save = result.game;
      return [result.ok, result.bonus, result.gem];
    });
    expect(results).toEqual([
      [true, false, null],
      [true, false, null],
      [true, true, 'royalhotdog'],
    ]);
    expect(save.coins).toBe(150 + list.reduce((sum, { coins }) => sum + coins, 0));
    expect(Object.values(save.bank)).toEqual([0, 0, 0]);
    expect(handIn(save, 2, draws()).ok).toBe(false);
  });
});
