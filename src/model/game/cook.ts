import type { Draw } from '@/model/draws';
import { add, held, logFound } from './belongings';
import { COOKABLE } from './dishes';
import type { GameSave } from './gameSave';
import { levelOf } from './levels';
import type { PlaceId } from './places';
import { type ActionResult, countAction, inVain, type Quality, refused, reward } from './reward';

/** Cooks one of an item. A miss burns it to charcoal. */
export function cook(
  save: GameSave,
  raw: string,
  quality: Quality,
  place: PlaceId,
  rand: Draw,
): ActionResult {
  const dish = COOKABLE.find((one) => one.raw === raw);
  if (!dish || held(save, raw) === 0 || levelOf(save.xp.cooking) < dish.level) return refused(save);
  const item = quality === 'miss' ? 'charcoal' : dish.cooked;
  const bank = add(add(save.bank, raw, -1), item);
  const game = logFound({ ...countAction(save, 'cooking'), bank }, `item:${item}`);
  if (quality === 'miss') return { ...inVain(game, place, rand), item };
  const xp = Math.round(dish.xp * (quality === 'perfect' ? 1.4 : 1));
  return reward(game, { skill: 'cooking', xp, item }, place, rand);
}

/** The middle of the golden zone on the heat bar, which runs from 0 to 1. */
export const COOK_CENTRE = 0.68;
const NARROWEST = 0.14;
const WIDEST = 0.42;

/** The width of the golden zone. It grows with the levels above that of the dish. */
export const cookZone = (cookingLevel: number, dishLevel: number): number =>
  Math.min(WIDEST, NARROWEST + 0.006 * Math.max(0, cookingLevel - dishLevel));

/** How a dish is when the heat is stopped. One that is early is still raw, and can be tried again. */
export function cookResult(heat: number, zone: number): 'early' | 'burnt' | 'perfect' | 'good' {
  if (heat < COOK_CENTRE - zone / 2) return 'early';
  if (heat > COOK_CENTRE + zone / 2) return 'burnt';
  return Math.abs(heat - COOK_CENTRE) <= 0.15 * zone ? 'perfect' : 'good';
}
