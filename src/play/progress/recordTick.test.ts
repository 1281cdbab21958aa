import { beforeEach, expect, it, vi } from 'vitest';
import { xpFor } from '@/model/game/levels';
import { SKILLS } from '@/model/game/skills';
import { useNotes } from '@/state/useNotes';
import { gameAt } from '@/testing/gameAt';
import { recordTick } from './recordTick';

vi.mock('@/ui/haptics', () => ({ notificationAsync: async () => {}, impactAsync: async () => {} }));
// The application is in the background: a tick on a widget counts like one on the list itself.
vi.mock('@/platform/appState', () => ({ currentAppState: () => 'background' }));

const settings = () => useNotes.getState().settings;
const maxedBut = (xp: number) => {
  const maxed = gameAt(Object.fromEntries(SKILLS.map(({ id }) => [id, 99])));
  return { ...maxed, last: 'fishing', xp: { ...maxed.xp, fishing: xp } } as const;
};
beforeEach(() => useNotes.setState(useNotes.getInitialState(), true));

it('counts each tick for the coin jar and the game in Crazy Style, and not without it', () => {
  const { updateSettings } = useNotes.getState();
  recordTick();
  expect(settings()).toMatchObject({ crazyProgress: { ticks: 0 }, wiggleton: { coins: 0 } });
  updateSettings({ crazyStyle: true });
  recordTick();
  expect(settings()).toMatchObject({
    crazyProgress: { ticks: 1 },
    crazyJar: { n: 1 },
    wiggleton: { coins: 3, xp: { woodcutting: 8 } },
  });
});

it('unlocks the game’s theme when a tick completes the last skill', () => {
  const wiggleton = maxedBut(xpFor(99) - 10);
  useNotes.getState().updateSettings({ crazyStyle: true, gemsWon: [], wiggleton });
  recordTick();
  expect(settings().gemsWon).toEqual([]);
  recordTick();
  expect(settings().gemsWon).toEqual(['wiggleton']);
});
