import type { Draw } from '@/model/draws';
import { add, logFound } from './belongings';
import type { GameSave } from './gameSave';
import { toolTier } from './gear';
import { levelOf } from './levels';
import type { PlaceId } from './places';
import { type GatherSkill, RESOURCES } from './resources';
import { type ActionResult, countAction, inVain, type Quality, reward } from './reward';

/** Chops, fishes or mines once. Where the level is too low it counts as a miss. */
export function gather(
  save: GameSave,
  skill: GatherSkill,
  resourceId: string,
  quality: Quality,
  place: PlaceId,
  rand: Draw,
): ActionResult {
  const [first, ...others] = RESOURCES[skill];
  const { id, level, xp } = others.find((resource) => resource.id === resourceId) ?? first;
  const counted = countAction(save, skill);
  if (quality === 'miss' || levelOf(save.xp[skill]) < level) return inVain(counted, place, rand);
  const isPerfect = quality === 'perfect';
  const earned = Math.round(xp * (isPerfect ? 1.5 : 1) * (1 + 0.1 * toolTier(save, skill)));
  const game = { ...counted, bank: add(save.bank, id, isPerfect ? 2 : 1) };
  return reward(
    logFound(game, `item:${id}`),
    { skill, xp: earned, item: id, mayFindTrinket: true },
    place,
    rand,
  );
}
