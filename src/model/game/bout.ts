import type { Draw } from '@/model/draws';
import type { Millis } from '@/model/records';
import type { Foe } from './foes';

// All that lies on the bar is a share of its width, from 0 at the left end to 1.

/** How hard one bout is. */
export type FightSpec = {
  /** How long the marker takes from one end of the bar to the other. */
  readonly periodMs: Millis;
  /** The fastest that it becomes. */
  readonly minPeriodMs: Millis;
  /** What each successful strike makes of that time. */
  readonly enrage: number;
  /** The width of the golden zone. */
  readonly zone: number;
  /** Whether the zone moves after each successful strike. */
  readonly jumps: boolean;
  readonly spikes: number;
  readonly hearts: number;
  readonly hp: number;
  /** How long the foe waits for a strike before it hits, at the first speed of the marker. */
  readonly patienceMs: Millis;
};

/** Where things lie on the bar. */
export type Bar = {
  readonly centre: number;
  readonly zone: number;
  /** The middle of each spike. */
  readonly spikes: readonly number[];
};

export type Bout = {
  /** What the foe has left. */
  readonly hp: number;
  /** What the hero has left. */
  readonly hearts: number;
  /** Successful strikes in a row. */
  readonly combo: number;
  readonly strikes: number;
  readonly perfects: number;
  readonly periodMs: Millis;
};

type Strike = 'perfect' | 'hit' | 'miss' | 'spike';

const TIER_PERIOD_MS = [1100, 950, 820, 720, 660, 560] as const;
const TIER_ZONE = [0.28, 0.22, 0.18, 0.15, 0.13, 0.11] as const;
const HEARTS = 3;
/** The share of the zone in which a strike is perfect. */
export const PERFECT = 0.3;
/** The width of a spike. */
export const SPIKE_W = 0.06;
/** The least distance that a zone jumps. Even the widest one has room for that on one side. */
const JUMP_GAP = 0.22;

const clamp = (value: number, least: number, most: number) =>
  Math.min(Math.max(value, least), most);

/** Levels above the foe's and a better sword make a bout easier. */
export function fightSpec(combatLevel: number, foe: Foe, swordTier: number): FightSpec {
  const { level, tier, hp } = foe;
  const ahead = clamp(combatLevel - level, 0, 50);
  const periodMs = Math.round(
    TIER_PERIOD_MS[tier] * (1 + Math.min(0.25, 0.005 * ahead)) * (1 + 0.04 * swordTier),
  );
  const enrages = tier >= 3;
  return {
    periodMs,
    minPeriodMs: enrages ? Math.round(0.6 * periodMs) : periodMs,
    enrage: enrages ? 0.96 : 1,
    zone: clamp(TIER_ZONE[tier] + 0.003 * ahead + 0.01 * swordTier, 0.07, 0.34),
    jumps: tier >= 1,
    spikes: Math.max(0, tier - 3),
    hearts: HEARTS,
    hp,
    patienceMs: Math.round(periodMs * (4 - 0.3 * tier)),
  };
}

/** A new bar. Its zone lies well away from the previous one, if there was one. */
export function layBar({ zone, spikes }: FightSpec, rand: Draw, previous?: number): Bar {
  const centre = layZone(zone, rand, previous);
  const laid: number[] = [];
  while (laid.length < spikes) laid.push(laySpike(centre, zone, laid, rand));
  return { centre, zone, spikes: laid };
}

function layZone(zone: number, rand: Draw, previous?: number): number {
  const low = zone / 2 + 0.04;
  const high = 1 - low;
  if (previous === undefined) return low + rand() * (high - low);
  const left = Math.max(0, Math.min(high, previous - JUMP_GAP) - low);
  const start = Math.max(low, previous + JUMP_GAP);
  const right = Math.max(0, high - start);
  const along = rand() * (left + right);
  return along < left ? low + along : start + along - left;
}

const TRIES = 12;

function laySpike(centre: number, zone: number, laid: readonly number[], rand: Draw): number {
  let spike = 0;
  for (let tried = 0; tried < TRIES; tried += 1) {
    spike = 0.03 + 0.94 * rand();
    const isClear =
      Math.abs(spike - centre) > zone / 2 + SPIKE_W &&
      laid.every((other) => Math.abs(spike - other) > 2 * SPIKE_W);
    if (isClear) break;
  }
  return spike;
}

/** What a tap is worth with the marker here. */
export function strikeAt(position: number, { centre, zone, spikes }: Bar): Strike {
  if (spikes.some((spike) => Math.abs(position - spike) <= SPIKE_W / 2)) return 'spike';
  const distance = Math.abs(position - centre);
  if (distance <= (zone * PERFECT) / 2) return 'perfect';
  return distance <= zone / 2 ? 'hit' : 'miss';
}

export const startBout = ({ hp, hearts, periodMs }: FightSpec): Bout => ({
  hp,
  hearts,
  combo: 0,
  strikes: 0,
  perfects: 0,
  periodMs,
});

const COMBO = 5;

/** The bout after a strike, or after a timeout: the foe had no more patience. */
export function boutStep(
  bout: Bout,
  strike: Strike | 'timeout',
  { enrage, minPeriodMs }: FightSpec,
): { bout: Bout; damage: number } {
  const strikes = bout.strikes + Number(strike !== 'timeout');
  if (strike !== 'perfect' && strike !== 'hit') {
    return { bout: { ...bout, hearts: bout.hearts - 1, combo: 0, strikes }, damage: 0 };
  }
  const combo = bout.combo + 1;
  const isPerfect = strike === 'perfect';
  const damage = (isPerfect ? 2 : 1) + Number(combo >= COMBO);
  return {
    bout: {
      ...bout,
      hp: Math.max(0, bout.hp - damage),
      combo,
      strikes,
      perfects: bout.perfects + Number(isPerfect),
      periodMs: Math.max(minPeriodMs, Math.round(bout.periodMs * enrage)),
    },
    damage,
  };
}

export function boutOver({ hp, hearts }: Bout): 'won' | 'lost' | null {
  if (hp <= 0) return 'won';
  return hearts <= 0 ? 'lost' : null;
}
