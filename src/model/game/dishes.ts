import { held } from './belongings';
import type { GameSave } from './gameSave';

/** A dish, and what it is made of. */
export type Cookable = {
  /** The item used up. */
  readonly raw: string;
  /** The item that it becomes. */
  readonly cooked: string;
  readonly name: string;
  readonly emoji: string;
  /** The cooking level that it takes. */
  readonly level: number;
  readonly xp: number;
};

const row = (
  raw: string,
  cooked: string,
  name: string,
  emoji: string,
  level: number,
  xp: number,
): Cookable => ({ raw, cooked, name, emoji, level, xp });

export const COOKABLE: readonly Cookable[] = [
  row('sausage', 'hotdog', 'Hot dog', '🌭', 1, 12),
  row('minnow', 'cooked_minnow', 'Grilled minnows', '🍢', 1, 12),
  row('trout', 'cooked_trout', 'Grilled trout', '🍽️', 14, 28),
  row('salmon', 'cooked_salmon', 'Smoked salmon', '🍱', 30, 45),
  row('tuna', 'cooked_tuna', 'Seared tuna', '🥘', 50, 68),
  row('glowfin', 'cooked_glowfin', 'Glowfin feast', '🌠', 74, 105),
  row('potato', 'cheesy_potatoes', 'Nana’s cheesy potatoes', '🧀', 5, 18),
  row('carrot', 'carrot_soup', 'Carrot soup', '🥕', 18, 30),
  row('pumpkin', 'pumpkin_pie', 'Pumpkin pie', '🥧', 35, 50),
  row('strawberry', 'jam', 'Strawberry jam', '🍓', 45, 62),
];

/** The dishes that the bag has something for, whatever level they take. */
export const dishesInBag = (save: GameSave): readonly Cookable[] =>
  COOKABLE.filter(({ raw }) => held(save, raw) > 0);
