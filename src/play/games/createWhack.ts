import { create } from 'zustand';
import { nextHole } from '@/model/play/nextHole';
import type { Millis } from '@/model/records';
import { every } from '@/platform/clock/every';
import { useNotes } from '@/state/useNotes';
import { impactAsync, notificationAsync } from '@/ui/haptics';
import { keepBest } from '../extras/keepWidgets';

export const GAME_SECONDS = 20;
const MOVES_EVERY: Millis = 750;

type Whack = {
  /** The index of the squiggle's hole; -1 between games. */
  readonly hole: number;
  readonly whacks: number;
  /** The seconds left. */
  readonly left: number;
  /** The hole that was hit last. */
  readonly hit: number;
};

/** The state of one game. In a store, not in a component, so that each tap counts at once and not after a render. */
export function createWhack() {
  const useWhack = create<Whack>()(() => ({ hole: -1, whacks: 0, left: 0, hit: -1 }));
  let stops: readonly (() => void)[] = [];

  const stop = () => {
    for (const stopOne of stops) stopOne();
    stops = [];
  };
  const move = () => useWhack.setState(({ hole }) => ({ hole: nextHole(hole) }));
  const count = () => {
    const { left, whacks } = useWhack.getState();
    if (left > 1) return useWhack.setState({ left: left - 1 });
    stop();
    useWhack.setState({ left: 0, hole: -1 });
    const { whack: best = 0 } = useNotes.getState().settings.crazyWidgets.bests;
    if (whacks <= best) return;
    keepBest('whack', whacks);
    void notificationAsync('success');
  };

  return {
    use: useWhack,
    stop,
    start() {
      stop();
      void impactAsync('medium');
      useWhack.setState({ hole: nextHole(-1), whacks: 0, left: GAME_SECONDS, hit: -1 });
      stops = [every(MOVES_EVERY, move), every(1000, count)];
    },
    whack(at: number) {
      const { hole, whacks } = useWhack.getState();
      if (hole < 0 || at !== hole) return;
      void impactAsync('heavy');
      useWhack.setState({ whacks: whacks + 1, hit: at, hole: nextHole(at) });
    },
  };
}
