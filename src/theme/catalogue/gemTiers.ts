import type { Colour } from '../colour';
import type { GemRarity } from './themeDef';

/** The colour of the metal in which every gem is set. */
export const GOLD: Colour = '#D4AF37';

type Tier = { readonly label: string; readonly colour: Colour };

/** How rare a gem is, in words and in a colour. */
export const TIERS: Readonly<Record<GemRarity, Tier>> = {
  common: { label: 'Common', colour: '#9CA3AF' },
  uncommon: { label: 'Uncommon', colour: '#22C55E' },
  rare: { label: 'Rare', colour: '#3B82F6' },
  epic: { label: 'Epic', colour: '#A855F7' },
  legendary: { label: 'Legendary ★', colour: '#F5B301' },
  mythic: { label: 'Mythic ✦', colour: '#FF5FD2' },
};
