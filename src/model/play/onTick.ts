import { type EarnOutcome, earn } from './achievements';
import { levelFor, levelUp, XP } from './crazyLevel';
import type { CrazyProgress } from './crazyProgress';

const SHINY_ODDS = 0.01;
/** The odds for a tick that isn't shiny. */
const CRIT_ODDS = 0.05;

export type TickOutcome = EarnOutcome & {
  readonly shiny: boolean;
  readonly crit: boolean;
  /** The new level, when this reached one. */
  readonly levelUp: number | null;
};

/** One more ticked item. Both rolls are random numbers from 0 up to 1. */
export function onTick(
  progress: CrazyProgress,
  now: Date,
  shinyRoll: number,
  critRoll: number,
): TickOutcome {
  const shiny = shinyRoll < SHINY_ODDS;
  const crit = !shiny && critRoll < CRIT_ODDS;
  const ticks = progress.ticks + 1;
  const next: CrazyProgress = {
    ...progress,
    ticks,
    shiny: progress.shiny + Number(shiny),
    crits: progress.crits + Number(crit),
    xp: progress.xp + XP.tick + (shiny ? XP.shiny : 0) + (crit ? XP.crit : 0),
  };
  const hour = now.getHours();
  const earned = earn(
    next,
    {
      first: true,
      hundred: ticks >= 100,
      thousand: ticks >= 1000,
      night: hour < 4,
      early: hour === 4 || hour === 5,
      shiny,
      crit,
      level10: levelFor(next.xp).level >= 10,
    },
    now.getTime(),
  );
  return { ...earned, shiny, crit, levelUp: levelUp(progress, next) };
}
