import type { Millis } from '@/model/records';
import { changeCount } from './belongings';
import type { GameSave } from './gameSave';

/** A longer pause between two touches counts as this. */
const PLAY_IDLE_MS: Millis = 30_000;
/** How long the game must be played before it can stay on Today without Crazy Style. */
export const PLAY_UNLOCK_MS: Millis = 3_600_000;

/** The play between two touches. Null stands for no earlier one. */
export const playGap = (previous: Millis | null, now: Millis): Millis =>
  previous === null ? 0 : Math.min(Math.max(now - previous, 0), PLAY_IDLE_MS);

/** `unlocked` is true only for the call that completes the hour. */
export function addPlay(save: GameSave, ms: Millis): { game: GameSave; unlocked: boolean } {
  if (ms <= 0) return { game: save, unlocked: false };
  const game = { ...save, playMs: changeCount(save.playMs, Math.round(ms)) };
  return { game, unlocked: outsideUnlocked(game) && !outsideUnlocked(save) };
}

export const outsideUnlocked = (save: GameSave): boolean => save.playMs >= PLAY_UNLOCK_MS;
