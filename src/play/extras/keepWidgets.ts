import type { CrazyWidgets } from '@/model/play/crazyWidgets';
import { useNotes } from '@/state/useNotes';

/** Changes only these members of what games and cards remember. */
export function keepWidgets(changes: Partial<CrazyWidgets>): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ crazyWidgets: { ...settings.crazyWidgets, ...changes } });
}

/** Keeps a result as the best of its game. */
export function keepBest(game: string, best: number): void {
  const { bests } = useNotes.getState().settings.crazyWidgets;
  keepWidgets({ bests: { ...bests, [game]: best } });
}
