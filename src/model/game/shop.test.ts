import { describe, expect, it } from 'vitest';
import { addDays } from '@/model/time/dayKey';
import { gameAt } from '@/testing/gameAt';
import { itemInfo } from './items';
import { buy, sell, shopStock } from './shop';

const DAY = '2027-01-01';

describe('the shop', () => {
  const month = Array.from({ length: 31 }, (_, day) => shopStock(addDays(DAY, day), gameAt({})));

  it('has different items each day, and all hats and tools within a month', () => {
    const gear = month.map((shelf) => shelf.slice(-3).map(({ id }) => id));
    expect(new Set(gear.flat()).size).toBe(12);
    expect(new Set(gear.map(String)).size).toBeGreaterThan(20);
    expect(month[0]?.map(({ id }) => id).slice(0, -3)).toEqual(['seed_potato', 'sausage']);
  });

  it('sells an item once, to players who can pay its price', () => {
    const hat = month[0]?.at(-2);
    if (!hat) throw new Error('No hat');
    const rich = gameAt({}, { coins: hat.price });
    const bought = buy(rich, hat);
    expect(bought).toMatchObject({ coins: 0, owned: [hat.id], worn: {} });
    const owner = { ...bought, coins: 9000 };
    expect(buy(owner, hat)).toBe(owner);
    const poor = gameAt({}, { coins: hat.price - 1 });
    expect(buy(poor, hat)).toBe(poor);
  });

  it('buys items that have a value, up to the number in the bag', () => {
    const save = gameAt({}, { bank: { oak: 3, seed_potato: 3 } });
    expect(sell(save, 'oak', 5)).toMatchObject({ coins: 9, bank: { oak: 0 } });
    expect(sell(save, 'seed_potato')).toBe(save);
    const values = ['cooked_trout', 'hotdog', 'starwood', 'golden_turnip', 'sausage', 'unheard-of'];
    expect(values.map((id) => itemInfo(id).value)).toEqual([9, 4, 25, 60, 2, 0]);
  });
});
