import { own } from '@/model/own';
import { COOKABLE } from './dishes';
import { RESOURCES } from './resources';
import { packetOf, SEEDS } from './seeds';

export type Item = {
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  /** The coins that one is sold for. What is worth 0 can't be sold. */
  readonly value: number;
};

/** What resources of each tier are worth. */
const VALUES = [1, 3, 6, 12, 25];

const RAW: readonly Item[] = Object.values(RESOURCES).flatMap((list) =>
  list.map(({ id, name, emoji }, tier) => ({ id, name, emoji, value: VALUES[tier] ?? 0 })),
);
const DISHES: readonly Item[] = COOKABLE.map(({ cooked, name, emoji, xp }) => ({
  id: cooked,
  name,
  emoji,
  value: Math.max(3, Math.round(xp / 3)),
}));
const CROPS: readonly Item[] = SEEDS.map(({ id, name, emoji, sell }) => ({
  id,
  name,
  emoji,
  value: sell,
}));

/** What the collection log has a place for. */
export const FINDS: readonly Item[] = [...RAW, ...DISHES, ...CROPS];

const ITEMS: Readonly<Record<string, Item>> = Object.fromEntries(
  [
    ...FINDS,
    ...SEEDS.map(({ id, name }) => ({
      id: packetOf(id),
      name: `${name} seeds`,
      emoji: '🫘',
      value: 0,
    })),
    { id: 'sausage', name: 'Sausages', emoji: '🌭', value: 2 },
    { id: 'charcoal', name: 'Charcoal', emoji: '⚫', value: 1 },
  ].map((item) => [item.id, item]),
);

/** Anything in the bag. Gear is found by `gearById`. */
export const itemInfo = (id: string): Item =>
  own(ITEMS, id) ?? { id, name: id, emoji: '📦', value: 0 };
