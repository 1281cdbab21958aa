import { type GameSave, type GameSkill, NO_WIGGLETON } from '@/model/game/gameSave';
import { xpFor } from '@/model/game/levels';
import { frozen } from './notes';

/** A save of the idle game with these skills at these levels. */
export function gameAt(
  levels: Partial<Record<GameSkill, number>>,
  fields: Partial<GameSave> = {},
): GameSave {
  const xp = Object.entries(levels).map(([skill, level]) => [skill, xpFor(level)]);
  return frozen({
    ...NO_WIGGLETON,
    ...fields,
    xp: { ...NO_WIGGLETON.xp, ...Object.fromEntries(xp) },
  });
}
