import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { xpFor } from '@/model/game/levels';
import { SKILLS } from '@/model/game/skills';
import { tellOf } from '@/state/happenings';
import { useNotes } from '@/state/useNotes';
import { gameAt } from '@/testing/gameAt';
import { aNote } from '@/testing/notes';
import { fresh } from './kit/saved';
import { startTickBonus } from './tickBonus';

vi.mock('@/ui/haptics', () => ({ notificationAsync: async () => {} }));
vi.mock('@/ui/onceSeen', () => ({ onceSeen: (run: () => void) => run() }));

const note = aNote('a');
const tick = () => tellOf('ticked', note, note);
const maxedBut = (xp: number) => {
  const maxed = gameAt(Object.fromEntries(SKILLS.map(({ id }) => [id, 99])));
  return { ...maxed, last: 'fishing', xp: { ...maxed.xp, fishing: xp } } as const;
};

let stop = () => {};
beforeEach(() => {
  stop = startTickBonus();
});
afterEach(() => stop());

it('trains the hero with each tick in Crazy Style, and never without it', () => {
  const { updateSettings } = useNotes.getState();
  updateSettings({ crazyStyle: false, wiggleton: gameAt({}) });
  tick();
  expect(fresh().coins).toBe(0);
  updateSettings({ crazyStyle: true });
  tick();
  expect(fresh()).toMatchObject({ coins: 3, xp: { woodcutting: 8 } });
});

it('wins the hero’s theme when a tick brings the last skill to its end', () => {
  const wiggleton = maxedBut(xpFor(99) - 10);
  useNotes.getState().updateSettings({ crazyStyle: true, gemsWon: [], wiggleton });
  tick();
  expect(useNotes.getState().settings.gemsWon).toEqual([]);
  tick();
  expect(useNotes.getState().settings.gemsWon).toEqual(['wiggleton']);
});
