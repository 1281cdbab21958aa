import type { GameSave } from '@/model/game/gameSave';
import { useNotes } from '@/state/useNotes';

/** The current save. Each step of the game starts from it, not from a rendered one, which may be outdated. */
export const currentSave = (): GameSave => useNotes.getState().settings.wiggleton;

export function save(wiggleton: GameSave): void {
  if (wiggleton !== currentSave()) useNotes.getState().updateSettings({ wiggleton });
}

/** The current save as a hook, which re-renders with each change. */
export const useSave = (): GameSave => useNotes(({ settings }) => settings.wiggleton);
