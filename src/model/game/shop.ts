import { drawFrom, drawsOf, shuffled } from '@/model/draws';
import type { DayKey, Millis } from '@/model/records';
import { add, earnCoins, gainGear, held } from './belongings';
import type { GameSave } from './gameSave';
import { MERCHANT_HATS, type PricedHat, SHOP_GEAR } from './gear';
import { itemInfo } from './items';
import { levelOf } from './levels';
import { RECIPES } from './recipes';
import { packetOf, SEEDS } from './seeds';

export type ShopItem = {
  /** The id of an item, or of a piece of gear. */
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  readonly price: number;
  readonly kind: 'seed' | 'item' | 'gear';
};

const LEVELS_AHEAD = 5;
const HATS_A_DAY = 2;
const SAUSAGES: ShopItem = { ...itemInfo('sausage'), price: 6, kind: 'item' };

const ofGear = ({ id, name, emoji }: Omit<PricedHat, 'price'>, price: number): ShopItem => ({
  id,
  name,
  emoji,
  price,
  kind: 'gear',
});

/** Tools to gather with. A better one has to be made. */
const TOOLS = RECIPES.map(({ gives }) => gives)
  .filter(({ slot, tier }) => ['axe', 'rod', 'pick'].includes(slot) && tier <= 2)
  .map((tool) => ofGear(tool, 120 * tool.tier));

/** The shelf of a day. Its hats and its tool stay until the next one. */
export function shopStock(day: DayKey, save: GameSave): readonly ShopItem[] {
  const level = levelOf(save.xp.farming);
  const draw = drawsOf(day);
  const hats = shuffled(SHOP_GEAR, draw).slice(0, HATS_A_DAY);
  return [
    ...SEEDS.filter((seed) => seed.level <= level + LEVELS_AHEAD).map(
      ({ id, name, emoji, cost }): ShopItem => ({
        id: packetOf(id),
        name: `${name} seeds`,
        emoji,
        price: cost,
        kind: 'seed',
      }),
    ),
    SAUSAGES,
    ...hats.map((hat) => ofGear(hat, hat.price)),
    drawFrom(TOOLS, draw()),
  ];
}

/** Buys one. The save stays as it is when there are too few coins, or when the gear is owned. */
export function buy(save: GameSave, { id, price, kind }: ShopItem): GameSave {
  if (save.coins < price) return save;
  const paid = earnCoins(save, -price);
  if (kind !== 'gear') return { ...paid, bank: add(save.bank, id) };
  return save.owned.includes(id) ? save : gainGear(paid, id);
}

/** Sells `count` of an item, or all there are. */
export function sell(save: GameSave, itemId: string, count = 1): GameSave {
  const sold = Math.min(count, held(save, itemId));
  const { value } = itemInfo(itemId);
  if (sold <= 0 || value === 0) return save;
  return { ...earnCoins(save, sold * value), bank: add(save.bank, itemId, -sold) };
}

/** What the travelling merchant offers in the shop, until the time is up or it is bought. */
export function merchantDeal(save: GameSave, now: Millis): ShopItem | null {
  const { item, price, until } = save.merchant ?? { item: '', price: 0, until: 0 };
  const hat = MERCHANT_HATS.find(({ id }) => id === item);
  return hat && until > now && !save.owned.includes(item) ? ofGear(hat, price) : null;
}
