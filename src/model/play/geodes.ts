import { type Draw, drawFrom, shuffled } from '@/model/draws';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import { drawGem, type FoundGem, GEMS } from './gems';
import type { GeodeLog } from './geodeLog';

/** A place in the area of the rock, as shares of its width and height. */
type Spot = { readonly x: number; readonly y: number };

/** What a geode without a gem holds. */
export const CRYSTALS = [
  { id: 'amethyst', name: 'Amethyst', ink: '#8B5CF6', glow: '#DDD6FE' },
  { id: 'citrine', name: 'Citrine', ink: '#F59E0B', glow: '#FDE68A' },
  { id: 'rose', name: 'Rose quartz', ink: '#EC4899', glow: '#FBCFE8' },
  { id: 'smoky', name: 'Smoky quartz', ink: '#78716C', glow: '#E7E5E4' },
  { id: 'clear', name: 'Clear quartz', ink: '#94A3B8', glow: '#F1F5F9' },
  { id: 'aqua', name: 'Aqua aura', ink: '#06B6D4', glow: '#A5F3FC' },
] as const;

type CrystalId = (typeof CRYSTALS)[number]['id'];

export type GeodeFind =
  | { readonly kind: 'gem'; readonly gem: FoundGem }
  | { readonly kind: 'crystal'; readonly crystal: CrystalId; readonly shimmer: boolean };

export type SmallRock = Spot & { readonly hardness: number };

export type GeodeEvent =
  | { readonly kind: 'none' }
  /** The rock rolls on after each tap, or must be hit in its weak spot. `spots` has one place for each tap. */
  | { readonly kind: 'roll' | 'weakspot'; readonly spots: readonly Spot[] }
  /** Several small rocks, each cracked on its own. */
  | { readonly kind: 'cluster'; readonly rocks: readonly SmallRock[] };

export type Geode = {
  /** The taps that open it, when it is a single rock. */
  readonly hardness: number;
  readonly find: GeodeFind;
  /** A gem that seems to shine through, and is none. */
  readonly glint: FoundGem | null;
  readonly event: GeodeEvent;
};

/** How long an opened geode stays, however fast the player goes on tapping. */
export const REVEAL_LOCK_MS: Millis = 2500;

const SHIMMER_ODDS = 1 / 12;
const GLINT_ODDS = 0.2;

export function nextGeode(rand: Draw): Geode {
  const hardness = 3 + Math.floor(4 * rand());
  const gem = drawGem(rand());
  const find: GeodeFind = gem
    ? { kind: 'gem', gem }
    : { kind: 'crystal', crystal: drawFrom(CRYSTALS, rand()).id, shimmer: rand() < SHIMMER_ODDS };
  const glint = !gem && rand() < GLINT_ODDS ? drawFrom(GEMS, rand()).id : null;
  return { hardness, find, glint, event: geodeEvent(hardness, rand) };
}

const CLUSTER_ODDS = 0.14;
const ROLL_ODDS = 0.12;
const WEAKSPOT_ODDS = 0.1;

function geodeEvent(hardness: number, rand: Draw): GeodeEvent {
  const roll = rand();
  if (roll < CLUSTER_ODDS) return { kind: 'cluster', rocks: cluster(rand) };
  if (roll < CLUSTER_ODDS + ROLL_ODDS) {
    return { kind: 'roll', spots: spots(hardness, rand, [0.18, 0.64], [0.25, 0.5]) };
  }
  if (roll < CLUSTER_ODDS + ROLL_ODDS + WEAKSPOT_ODDS) {
    return { kind: 'weakspot', spots: spots(hardness, rand, [0.2, 0.6], [0.22, 0.56]) };
  }
  return { kind: 'none' };
}

type Range = readonly [from: number, width: number];

const spots = (many: number, rand: Draw, [left, width]: Range, [top, height]: Range) =>
  Array.from({ length: many }, () => ({ x: left + width * rand(), y: top + height * rand() }));

/** A row of four above a row of three. */
const CLUSTER_SPOTS: readonly Spot[] = [
  { x: 0.16, y: 0.3 },
  { x: 0.38, y: 0.24 },
  { x: 0.62, y: 0.3 },
  { x: 0.84, y: 0.26 },
  { x: 0.24, y: 0.72 },
  { x: 0.5, y: 0.7 },
  { x: 0.76, y: 0.74 },
];

function cluster(rand: Draw): SmallRock[] {
  const many = 3 + Math.floor(3 * rand());
  return shuffled(CLUSTER_SPOTS, rand)
    .slice(0, many)
    .map((spot) => ({ ...spot, hardness: 1 + Math.floor(2 * rand()) }));
}

/** How many taps open a geode. */
export const hitsNeeded = ({ event, hardness }: Geode): number =>
  event.kind === 'cluster' ? event.rocks.reduce((sum, rock) => sum + rock.hardness, 0) : hardness;

/** How hard a tap feels: the last one is the heaviest. */
export function crackFeel(taps: number, needed: number): 'light' | 'medium' | 'heavy' {
  if (taps >= needed) return 'heavy';
  return taps === needed - 1 ? 'medium' : 'light';
}

/** The log with one more opened geode. A crystal that shimmers has a place of its own. */
export function logFind(log: GeodeLog, { find }: Geode): GeodeLog {
  const key = find.kind === 'gem' ? find.gem : `${find.crystal}${find.shimmer ? '*' : ''}`;
  const shelf = { ...log.shelf, [key]: (own(log.shelf, key) ?? 0) + 1 };
  return { ...log, cracked: log.cracked + 1, shelf };
}
