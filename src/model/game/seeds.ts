import { held } from './belongings';
import type { GameSave } from './gameSave';

export type CropSeed = {
  /** The item that it grows into has the same id. */
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  /** The farming level that it takes. */
  readonly level: number;
  /** How long it grows. */
  readonly minutes: number;
  /** The price of a packet. */
  readonly cost: number;
  /** What one grown is worth. */
  readonly sell: number;
  /** The experience for a harvest. */
  readonly xp: number;
};

const seed = (
  id: string,
  name: string,
  emoji: string,
  [level, minutes, cost, sell, xp]: readonly [number, number, number, number, number],
): CropSeed => ({ id, name, emoji, level, minutes, cost, sell, xp });

export const SEEDS: readonly CropSeed[] = [
  seed('potato', 'Potato', '🥔', [1, 20, 4, 2, 30]),
  seed('carrot', 'Carrot', '🥕', [10, 45, 10, 4, 60]),
  seed('pumpkin', 'Pumpkin', '🎃', [25, 120, 30, 10, 140]),
  seed('strawberry', 'Strawberry', '🍓', [40, 180, 55, 16, 220]),
  seed('golden_turnip', 'Golden turnip', '🌟', [60, 360, 120, 60, 480]),
];

export const seedById = (id: string | null): CropSeed | undefined =>
  SEEDS.find((one) => one.id === id);

/** The item that a packet of seeds is in the bag. */
export const packetOf = (seedId: string): string => `seed_${seedId}`;

/** The seeds in the bag, whatever level they take. */
export const seedsInBag = (save: GameSave): readonly CropSeed[] =>
  SEEDS.filter(({ id }) => held(save, packetOf(id)) > 0);
