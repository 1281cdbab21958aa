import type { Millis } from '@/model/records';
import type { GemRarity } from '@/theme/catalogue/themeDef';

export type CeremonySteps = {
  /** When the doors begin to open. All other animations follow. */
  readonly doors: Millis;
  /** When to play a heavy haptic, until the doors open. */
  readonly rumble: readonly Millis[];
  readonly flashes: boolean;
  readonly hasRays: boolean;
  readonly bursts: readonly Millis[];
};

const DOORS: Readonly<Record<GemRarity, Millis>> = {
  common: 350,
  uncommon: 350,
  rare: 350,
  epic: 900,
  legendary: 1600,
  mythic: 2600,
};
const KNOCK_MS: Millis = 300;
/** The time from the opening of the doors to the first fireworks. */
const FIRST_BURST_MS: Millis = 950;
const MORE_BURSTS: Partial<Readonly<Record<GemRarity, readonly Millis[]>>> = {
  legendary: [1900, 2800],
  mythic: [1700, 2450, 3200, 4000],
};

/** The times of a ceremony. The rarer the gem, the longer the wait and the more effects. */
export function ceremonySteps(rarity: GemRarity): CeremonySteps {
  const doors = DOORS[rarity];
  const isGrand = rarity === 'legendary' || rarity === 'mythic';
  const hasRays = isGrand || rarity === 'epic';
  const knocks = hasRays ? Math.ceil(doors / KNOCK_MS) : 0;
  return {
    doors,
    rumble: Array.from({ length: knocks }, (_, knock) => knock * KNOCK_MS),
    flashes: isGrand,
    hasRays,
    bursts: [FIRST_BURST_MS, ...(MORE_BURSTS[rarity] ?? [])].map((ms) => doors + ms),
  };
}
