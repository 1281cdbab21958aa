import { EVENTS } from '@/model/game/events';
import type { GameSave } from '@/model/game/gameSave';
import { PLAY_UNLOCK_MS } from '@/model/game/playTime';
import { after } from '@/platform/clock';
import { useEffects } from '@/play/effects/effects';
import { ask } from '@/ui/dialog/dialog';
import { currentSave, save } from '../kit/saved';
import { onToday } from './onToday';

const STARTER_KIT = {
  seed_potato: 5,
  seed_carrot: 3,
  minnow: 6,
  trout: 4,
  sausage: 6,
  potato: 4,
  twig: 10,
  pebble: 10,
  copper: 6,
};

const growCrops = (game: GameSave): GameSave => ({
  ...game,
  plots: game.plots.map((plot) => (plot.seed ? { ...plot, at: 0 } : plot)),
});

const giveKit = (game: GameSave): GameSave => ({
  ...game,
  coins: game.coins + 1000,
  bank: { ...game.bank, ...STARTER_KIT },
});

const playAnHour = (game: GameSave): GameSave => ({
  ...game,
  playMs: Math.max(game.playMs, PLAY_UNLOCK_MS),
});

/** Lets testers skip what takes long in the idle game. */
export async function squigTools(): Promise<void> {
  const answer = await ask('Sir Vuvazeruvud', 'Testing tools.', [
    { label: 'Grow All Crops' },
    { label: 'Starter Kit' },
    { label: 'Start an Event…' },
    { label: 'Add an Hour of Play' },
    { label: 'Cancel', kind: 'cancel' },
  ]);
  if (answer === 'Grow All Crops') save(growCrops(currentSave()));
  if (answer === 'Starter Kit') save(giveKit(currentSave()));
  if (answer === 'Add an Hour of Play') save(playAnHour(currentSave()));
  if (answer === 'Start an Event…') after(300, () => void startEvent());
}

async function startEvent(): Promise<void> {
  const answer = await ask('Start an event', 'Go to a skill place in the widget first.', [
    ...EVENTS.map(({ id }) => ({ label: id })),
    { label: 'Cancel', kind: 'cancel' },
  ]);
  if (answer === 'Cancel') return;
  onToday(700, () => useEffects.setState({ eventTest: { id: answer } }));
}
