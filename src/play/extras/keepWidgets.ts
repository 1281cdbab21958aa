import type { CrazyWidgets } from '@/model/play/crazyWidgets';
import { useNotes } from '@/state/useNotes';

/** Saves these properties of the games and cards, and keeps the others. */
export function keepWidgets(changes: Partial<CrazyWidgets>): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ crazyWidgets: { ...settings.crazyWidgets, ...changes } });
}

/** Saves a result as the best of its game. */
export function keepBest(game: string, best: number): void {
  const { bests } = useNotes.getState().settings.crazyWidgets;
  keepWidgets({ bests: { ...bests, [game]: best } });
}
