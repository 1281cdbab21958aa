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

const totalXp = (save: GameSave): number =>
  SKILL_IDS.reduce((sum, skill) => sum + save.xp[skill], 0);

/**
 * Two saves can't be merged, so the one that got further is kept: by total level, then by experience, then by
 * the time played. Only the time shows which save is newer after a purchase.
 */
export function furtherSave(ours: GameSave, theirs: GameSave): GameSave {
  const lead =
    totalLevel(theirs) - totalLevel(ours) ||
    totalXp(theirs) - totalXp(ours) ||
    theirs.playMs - ours.playMs;
  return lead > 0 ? theirs : ours;
}
