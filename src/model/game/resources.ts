import type { GameSkill } from './gameSave';

export type GatherSkill = Extract<GameSkill, 'woodcutting' | 'fishing' | 'mining'>;

/** What gathering yields. */
export type Resource = {
  readonly id: string;
  readonly name: string;
  readonly emoji: string;
  /** The level of its skill that it takes. */
  readonly level: number;
  readonly xp: number;
};

/** The place in its list is the tier of a resource, by which places offer it. */
export const RESOURCES: Readonly<Record<GatherSkill, readonly [Resource, ...Resource[]]>> = {
  woodcutting: [
    { id: 'twig', name: 'Twigs', emoji: '🌿', level: 1, xp: 10 },
    { id: 'oak', name: 'Oak logs', emoji: '🪵', level: 10, xp: 22 },
    { id: 'maple', name: 'Maple logs', emoji: '🍁', level: 25, xp: 38 },
    { id: 'cedar', name: 'Cedar logs', emoji: '🌲', level: 45, xp: 60 },
    { id: 'starwood', name: 'Starwood', emoji: '✨', level: 70, xp: 95 },
  ],
  fishing: [
    { id: 'minnow', name: 'Minnows', emoji: '🐟', level: 1, xp: 10 },
    { id: 'trout', name: 'Trout', emoji: '🐠', level: 12, xp: 24 },
    { id: 'salmon', name: 'Salmon', emoji: '🍣', level: 28, xp: 40 },
    { id: 'tuna', name: 'Tuna', emoji: '🐡', level: 48, xp: 62 },
    { id: 'glowfin', name: 'Glowfin', emoji: '🌟', level: 72, xp: 98 },
  ],
  mining: [
    { id: 'pebble', name: 'Pebbles', emoji: '🪨', level: 1, xp: 10 },
    { id: 'copper', name: 'Copper ore', emoji: '🟠', level: 8, xp: 20 },
    { id: 'iron', name: 'Iron ore', emoji: '⚙️', level: 22, xp: 36 },
    { id: 'silver', name: 'Silver ore', emoji: '🥈', level: 40, xp: 56 },
    { id: 'starstone', name: 'Starstone', emoji: '💫', level: 65, xp: 90 },
  ],
};

export const isGatherSkill = (skill: GameSkill | null): skill is GatherSkill =>
  skill !== null && Object.hasOwn(RESOURCES, skill);
