import { changeCount, earnCoins, gainGear } from './belongings';
import type { GameSave, GameSkill } from './gameSave';
import { levelOf, MAX_LEVEL, xpFor } from './levels';
import { SKILLS } from './skills';

export type XpGain = {
  readonly game: GameSave;
  /** The level that this reached. */
  readonly levelUp: number | null;
};

/** Experience goes on growing above the last level, which brings the cape of its skill. */
export function gainXp(save: GameSave, skill: GameSkill, amount: number): XpGain {
  const before = levelOf(save.xp[skill]);
  const xp = changeCount(save.xp[skill], amount);
  const level = levelOf(xp);
  const game = { ...save, xp: { ...save.xp, [skill]: xp } };
  if (level === before) return { game, levelUp: null };
  return { game: level === MAX_LEVEL ? gainGear(game, `cape99_${skill}`) : game, levelUp: level };
}

const TICK_XP = 8;
const TICK_COINS = 3;

/**
 * What an item ticked in Crazy Style brings. It can take the last skill to 99, so callers must check `maxed`
 * after a new level, as after any other.
 */
export function tickBonus(save: GameSave): XpGain {
  const { game, levelUp } = gainXp(save, save.last, TICK_XP);
  return { game: earnCoins(game, TICK_COINS), levelUp };
}

/** Whether all skills are at 99, which wins the hero's own theme. */
export const maxed = (save: GameSave): boolean =>
  SKILLS.every(({ id }) => levelOf(save.xp[id]) === MAX_LEVEL);

/** The progress within a level, whose span is 0 for the last one. */
export function progressOf(xp: number): { level: number; into: number; span: number } {
  const level = levelOf(xp);
  if (level === MAX_LEVEL) return { level, into: 0, span: 0 };
  const start = xpFor(level);
  return { level, into: xp - start, span: xpFor(level + 1) - start };
}
