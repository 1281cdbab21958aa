import type { GameSave } from '@/model/game/gameSave';
import { useNotes } from '@/state/useNotes';

/** The save as it is at this moment. Each step of the game starts from it, never from what was drawn. */
export const fresh = (): GameSave => useNotes.getState().settings.wiggleton;

export function save(wiggleton: GameSave): void {
  if (wiggleton !== fresh()) useNotes.getState().updateSettings({ wiggleton });
}

/** For views, which are drawn again with each change. */
export const useSave = (): GameSave => useNotes(({ settings }) => settings.wiggleton);
