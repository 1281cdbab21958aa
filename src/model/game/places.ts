import { FOES, type Foe } from './foes';
import type { GameSave, GameSkill } from './gameSave';
import { levelOf, totalLevel } from './levels';
import { isGatherSkill, RESOURCES, type Resource } from './resources';
import type { SkillLevel } from './skills';

/** An area of the map. It opens at a total level. */
export const AREAS = [
  {
    id: 'squiggleshire',
    name: 'Squiggleshire',
    emoji: '🏡',
    total: 0,
    about: 'Home. A forest, a lake, a mine, the inn, the forge and the shop',
  },
  {
    id: 'spooky',
    name: 'Spooky Woods',
    emoji: '🎃',
    total: 60,
    about: 'Cedar trees and a murky pond full of tuna. Mind the ghosts',
  },
  {
    id: 'frost',
    name: 'Frost Peak',
    emoji: '🏔️',
    total: 120,
    about: 'Silver in the ice. A yeti who loves snowball fights',
  },
  {
    id: 'star',
    name: 'Star Isle',
    emoji: '🌠',
    total: 220,
    about: 'Starwood, glowfin and starstone, under falling stars',
  },
] as const;

export type AreaId = (typeof AREAS)[number]['id'];

type Place = {
  readonly id: string;
  readonly area: AreaId;
  readonly name: string;
  readonly emoji: string;
  /** The skill trained there, or another thing to do. */
  readonly kind: GameSkill | 'house' | 'shop';
  /** What there is to gather or to fight: places in the list of resources of the skill, or of foes. */
  readonly tiers?: readonly number[];
  /** The middle of its pin, as shares of the map's width and height. */
  readonly x: number;
  readonly y: number;
};

const place = <const Id extends string>(
  area: AreaId,
  id: Id,
  name: string,
  emoji: string,
  kind: Place['kind'],
  [x, y]: readonly [number, number],
  ...tiers: number[]
) => ({ id, area, name, emoji, kind, tiers, x, y });

/** The path on the map leads through those of an area in this order. */
export const PLACES = [
  place('squiggleshire', 'house', 'Home', '🏠', 'house', [0.14, 0.66]),
  place('squiggleshire', 'forest', 'Wiggle Wood', '🌳', 'woodcutting', [0.18, 0.24], 0, 1, 2),
  place('squiggleshire', 'lake', 'Loopy Lake', '🎣', 'fishing', [0.42, 0.2], 0, 1, 2),
  place('squiggleshire', 'mine', 'Pebble Pit', '⛏️', 'mining', [0.7, 0.18], 0, 1, 2),
  place('squiggleshire', 'inn', 'The Wobbly Inn', '🍺', 'cooking', [0.86, 0.48]),
  place('squiggleshire', 'arena', 'Bonk Arena', '⚔️', 'combat', [0.86, 0.82], 0, 1, 2),
  place('squiggleshire', 'forge', 'The Forge', '🔥', 'crafting', [0.62, 0.74]),
  place('squiggleshire', 'shop', 'Odds & Bobs', '🛒', 'shop', [0.4, 0.56]),
  place('squiggleshire', 'farm', 'The Farm', '🌱', 'farming', [0.32, 0.84]),
  place('spooky', 'spooky_grove', 'Creaky Grove', '🌲', 'woodcutting', [0.24, 0.3], 3),
  place('spooky', 'murky_pond', 'Murky Pond', '🫧', 'fishing', [0.7, 0.62], 3),
  place('spooky', 'crypt', 'The Crypt', '🪦', 'combat', [0.74, 0.22], 3),
  place('frost', 'frost_mine', 'Glacier Mine', '🧊', 'mining', [0.5, 0.4], 3),
  place('frost', 'snow_fort', 'Snow Fort', '🏰', 'combat', [0.3, 0.76], 4),
  place('star', 'star_grove', 'Starwood Grove', '✨', 'woodcutting', [0.2, 0.32], 4),
  place('star', 'star_shore', 'Glowing Shore', '🌊', 'fishing', [0.5, 0.72], 4),
  place('star', 'star_crater', 'The Crater', '☄️', 'mining', [0.8, 0.3], 4),
  place('star', 'void_gate', 'The Void Gate', '🌀', 'combat', [0.82, 0.76], 5),
] as const;

export type MapPlace = (typeof PLACES)[number];
export type PlaceId = MapPlace['id'];

export const areaOpen = (save: GameSave, area: AreaId): boolean =>
  AREAS.some(({ id, total }) => id === area && totalLevel(save) >= total);

/** The skill trained at a place, if any. */
export const skillAt = ({ kind }: MapPlace): GameSkill | null =>
  kind === 'house' || kind === 'shop' ? null : kind;

/** What there is to gather at a place. */
export function resourcesAt(at: MapPlace): readonly Resource[] {
  const skill = skillAt(at);
  return isGatherSkill(skill) ? atTiers(RESOURCES[skill], at.tiers) : [];
}

/** Who there is to fight at a place. */
export const foesAt = ({ kind, tiers }: MapPlace): readonly Foe[] =>
  kind === 'combat' ? atTiers(FOES, tiers) : [];

const atTiers = <T>(list: readonly T[], tiers: readonly number[]): readonly T[] =>
  list.filter((_, tier) => tiers.includes(tier));

/**
 * The one of a place's resources or foes that the hero turns to: the one chosen before, else the last that
 * his level allows. Where it allows none it is the first, whose level is still to be reached.
 */
export function chosenAt<O extends Resource | Foe>(
  options: readonly O[],
  level: number,
  chosenId?: string,
): O | undefined {
  const within = options.filter((option) => option.level <= level);
  return within.find(({ id }) => id === chosenId) ?? within.at(-1) ?? options[0];
}

/**
 * The level still to be reached before anything can be done at a place, or null. Areas open days earlier,
 * so the map and the place must say it.
 */
export function levelMissing(save: GameSave, at: MapPlace): SkillLevel | null {
  const skill = skillAt(at);
  if (!skill) return null;
  const level = levelOf(save.xp[skill]);
  const first = chosenAt([...resourcesAt(at), ...foesAt(at)], level);
  return first && first.level > level ? { skill, level: first.level } : null;
}
