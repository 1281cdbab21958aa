import { beforeEach, expect, it, vi } from 'vitest';
import { boutOver, boutStep, fightSpec, startBout } from '@/model/game/bout';
import { FOES } from '@/model/game/foes';
import { PLACES, type PlaceId } from '@/model/game/places';
import { RESOURCES } from '@/model/game/resources';
import { useNotes } from '@/state/useNotes';
import { gameAt } from '@/testing/gameAt';
import { currentSave, save } from '../kit/saved';
import { createWork } from './createWork';

vi.mock('@/ui/timing/onceSeen', () => ({ onceSeen: (run: () => void) => run() }));
vi.mock('@/ui/haptics', () => ({
  impactAsync: async () => {},
  notificationAsync: async () => {},
}));

const workAt = (id: PlaceId) => {
  const place = PLACES.find((one) => one.id === id);
  if (!place) throw new Error(`No place ${id}`);
  return createWork(place);
};
const [twig, oak] = RESOURCES.woodcutting;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Math, 'random').mockReturnValue(0.999);
  useNotes.getState().updateSettings({ wiggleton: gameAt({}) });
});

it('saves gathered items, and says which level an item needs', () => {
  const work = workAt('forest');
  work.gather(twig, 'perfect');
  expect(work.use.getState()).toMatchObject({
    message: 'Perfect! 2 twigs 🌿',
    float: { value: '+15 XP' },
  });
  expect(currentSave().bank).toEqual({ twig: 2 });
  if (oak) work.gather(oak, 'perfect');
  expect(work.use.getState().message).toBe('Oak logs need level 10');
  expect(currentSave().bank).toEqual({ twig: 2 });
});

it('delays an event until the dish on the fire is done', () => {
  save(gameAt({}, { bank: { sausage: 5 }, nextEventAt: 1 }));
  const work = workAt('inn');
  work.cook('sausage', 'good');
  work.setBusy(true);
  vi.advanceTimersByTime(5000);
  expect(work.use.getState().event).toBeNull();
  work.setBusy(false);
  vi.advanceTimersByTime(500);
  expect(work.use.getState().event).not.toBeNull();
});

it('starts no event at a place that the player has left, and ignores impossible actions', () => {
  save(gameAt({}, { bank: { trout: 1 }, nextEventAt: 1 }));
  const inn = workAt('inn');
  inn.cook('trout', 'perfect');
  expect(inn.use.getState().message).toBeNull();
  const forest = workAt('forest');
  forest.gather(twig, 'good');
  forest.stop();
  vi.advanceTimersByTime(5000);
  expect(forest.use.getState().event).toBeNull();
});

it('pays for a won fight, and not for a lost one', () => {
  const arena = workAt('arena');
  const [goose] = FOES;
  if (!goose) throw new Error('No foes');
  const spec = fightSpec(1, goose, 0);
  const fought = (result: 'hit' | 'timeout') => {
    let bout = startBout(spec);
    while (!boutOver(bout)) bout = boutStep(bout, result, spec).bout;
    arena.fight(goose, bout);
    return arena.use.getState().message;
  };
  expect(fought('timeout')).toContain('retreats');
  expect(currentSave().coins).toBe(0);
  expect(fought('hit')).toBe('Beat the grumpy goose! +8 coins 🪙 and twigs 🌿');
  expect(currentSave().coins).toBe(8);
});

it('harvests a crop once, also after a double tap', () => {
  const hour = 3_600_000;
  save(gameAt({}, { plots: [{ seed: 'potato', at: Date.now() - hour }] }));
  const farm = workAt('farm');
  farm.harvest(0);
  farm.harvest(0);
  expect(farm.use.getState().message).toContain('Picked 6 potatoes 🥔');
  expect(currentSave().bank).toEqual({ potato: 6 });
});
