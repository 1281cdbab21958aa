import { type GameSave, type GameSkill, NO_WIGGLETON } from './gameSave';

const SKILL_IDS = Object.keys(NO_WIGGLETON.xp) as readonly GameSkill[];
export const MAX_LEVEL = 99;

/** The experience at which each level starts, from the first. */
const STARTS = Array.from({ length: MAX_LEVEL }, (_, before) => Math.round(12 * before ** 2.1));

/** The experience at which a level starts. */
export const xpFor = (level: number): number =>
  STARTS[Math.min(Math.max(Math.floor(level), 1), MAX_LEVEL) - 1] ?? 0;

/** levelOf(60) // 3 */
export function levelOf(xp: number): number {
  let low = 1;
  let high = MAX_LEVEL;
  while (low < high) {
    const middle = Math.ceil((low + high) / 2);
    if (xpFor(middle) <= xp) low = middle;
    else high = middle - 1;
  }
  return low;
}

export const totalLevel = (save: GameSave): number =>
  SKILL_IDS.reduce((sum, skill) => sum + levelOf(save.xp[skill]), 0);

/** Saves rank by total level, then by experience, then by the time played. */
function scoreOf(save: GameSave): number {
  const xp = SKILL_IDS.reduce((sum, skill) => sum + save.xp[skill], 0);
  const minutes = Math.min(999, save.playMs / 60_000);
  return totalLevel(save) * 1e12 + xp * 1000 + minutes;
}

/** Two games can't be played into one, so the one that got further goes on. */
export const furtherSave = (ours: GameSave, theirs: GameSave): GameSave =>
  scoreOf(theirs) > scoreOf(ours) ? theirs : ours;
