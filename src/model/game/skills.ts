import type { GameSkill } from './gameSave';

type Skill = { readonly id: GameSkill; readonly name: string; readonly emoji: string };

/** In the order of every list of them. */
export const SKILLS: readonly Skill[] = [
  { id: 'woodcutting', name: 'Woodcutting', emoji: '🪓' },
  { id: 'fishing', name: 'Fishing', emoji: '🎣' },
  { id: 'mining', name: 'Mining', emoji: '⛏️' },
  { id: 'cooking', name: 'Cooking', emoji: '🍳' },
  { id: 'crafting', name: 'Crafting', emoji: '🔨' },
  { id: 'farming', name: 'Farming', emoji: '🌱' },
  { id: 'combat', name: 'Combat', emoji: '⚔️' },
];

/** A level that was reached, or that something asks for. */
export type SkillLevel = { readonly skill: GameSkill; readonly level: number };
