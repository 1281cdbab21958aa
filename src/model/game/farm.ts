import type { Draw } from '@/model/draws';
import type { Millis } from '@/model/records';
import { add, held, logFound } from './belongings';
import type { GameSave } from './gameSave';
import { levelOf } from './levels';
import { type ActionResult, countAction, refused, reward } from './reward';
import { packetOf, seedById } from './seeds';

export type Plot = GameSave['plots'][number];

const EMPTY: Plot = { seed: null, at: 0 };
const MINUTE: Millis = 60_000;

/** All plots there are: three, and one more from each of two farming levels. */
export function plotsOf(save: GameSave): readonly Plot[] {
  const level = levelOf(save.xp.farming);
  const count = 3 + Number(level >= 30) + Number(level >= 60);
  return Array.from({ length: count }, (_, at) => save.plots[at] ?? EMPTY);
}

/** How far a crop has grown, from 0 to 1, when it is ripe. */
export function growth({ seed, at }: Plot, now: Millis): number {
  const crop = seedById(seed);
  return crop ? Math.min(Math.max((now - at) / (crop.minutes * MINUTE), 0), 1) : 0;
}

/**
 * After a clock was set back, what was planted ahead of now has only just been planted: otherwise it would
 * wait for as long as the clock was wrong. To be asked whenever the farm is shown.
 */
export function settleClock(save: GameSave, now: Millis): GameSave {
  if (save.plots.every(({ at }) => at <= now)) return save;
  return { ...save, plots: save.plots.map((plot) => ({ ...plot, at: Math.min(plot.at, now) })) };
}

/** Plants a packet of seeds. The save stays as it is where that can't be. */
export function plant(save: GameSave, plot: number, seedId: string, now: Millis): GameSave {
  const plots = plotsOf(save);
  const crop = seedById(seedId);
  const isFree = plots[plot] && !seedById(plots[plot].seed);
  if (!crop || !isFree || held(save, packetOf(seedId)) === 0) return save;
  if (levelOf(save.xp.farming) < crop.level) return save;
  return {
    ...save,
    bank: add(save.bank, packetOf(seedId), -1),
    plots: plots.with(plot, { seed: seedId, at: now }),
    last: 'farming',
  };
}

/** `n` is how many were picked: 0 while the crop isn't ripe. */
export type Harvest = ActionResult & { readonly n: number };

/** Picks a ripe crop. It is an action like any other, or no crow would ever come. */
export function harvest(save: GameSave, plot: number, now: Millis, rand: Draw): Harvest {
  const plots = plotsOf(save);
  const grown = plots[plot];
  const crop = seedById(grown?.seed ?? null);
  if (!grown || !crop || growth(grown, now) < 1) return { ...refused(save), n: 0 };
  const n = 3 + Math.floor(4 * rand());
  const game: GameSave = {
    ...countAction(save, 'farming'),
    bank: add(save.bank, crop.id, n),
    plots: plots.with(plot, EMPTY),
  };
  const earned = { skill: 'farming', xp: crop.xp, item: crop.id, gemScale: 0.6 } as const;
  return { ...reward(logFound(game, `item:${crop.id}`), earned, 'farm', rand), n };
}
