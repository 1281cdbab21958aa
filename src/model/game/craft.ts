import type { Draw } from '@/model/draws';
import { own } from '@/model/own';
import { add, gainGear, held } from './belongings';
import type { GameSave } from './gameSave';
import { gearById } from './gear';
import { levelOf } from './levels';
import type { PlaceId } from './places';
import { type Gear, RECIPES, type Recipe } from './recipes';
import { type ActionResult, countAction, refused, reward } from './reward';

type ItemCount = { readonly item: string; readonly n: number };

/** What the bag lacks for a recipe. */
export const itemsMissing = (save: GameSave, { needs }: Recipe): readonly ItemCount[] =>
  Object.entries(needs)
    .map(([item, n]) => ({ item, n: n - held(save, item) }))
    .filter(({ n }) => n > 0);

export const canCraft = (save: GameSave, recipe: Recipe): boolean =>
  levelOf(save.xp.crafting) >= recipe.level && itemsMissing(save, recipe).length === 0;

/**
 * Makes a piece of gear, and puts it on where it beats what is worn. One that is owned can be hammered
 * again, for the same experience: no second one comes of it, and `item` is null.
 */
export function craft(save: GameSave, recipeId: string, place: PlaceId, rand: Draw): ActionResult {
  const recipe = RECIPES.find(({ id }) => id === recipeId);
  if (!recipe || !canCraft(save, recipe)) return refused(save);
  const { id, needs, xp, gives } = recipe;
  const isNew = !save.owned.includes(id);
  const bank = Object.entries(needs).reduce((left, [item, n]) => add(left, item, -n), save.bank);
  const game = { ...countAction(save, 'crafting'), bank };
  return reward(
    isNew ? gainGear(putOnBetter(game, gives), id) : game,
    { skill: 'crafting', xp, item: isNew ? id : null },
    place,
    rand,
  );
}

function putOnBetter(save: GameSave, { id, slot, tier }: Gear): GameSave {
  const worn = own(save.worn, slot);
  const isBetter = worn === undefined || (gearById(worn)?.tier ?? 0) < tier;
  return isBetter ? { ...save, worn: { ...save.worn, [slot]: id } } : save;
}

const LEVELS_AHEAD = 10;
const MOST_NEW = 10;

/** What the forge offers: first what is new, then what can be hammered again, the best of it first. */
export function forgeOffer(save: GameSave): readonly Recipe[] {
  const level = levelOf(save.xp.crafting);
  const near = RECIPES.filter((recipe) => recipe.level <= level + LEVELS_AHEAD);
  const isOwned = ({ id }: Recipe) => save.owned.includes(id);
  const unmade = near.filter((recipe) => !isOwned(recipe));
  return [...unmade.slice(0, MOST_NEW), ...near.filter(isOwned).toReversed()];
}
