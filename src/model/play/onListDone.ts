import type { DayKey, Millis } from '@/model/records';
import { type EarnOutcome, earn } from './achievements';
import { levelFor, levelUp, XP } from './crazyLevel';
import { type CrazyProgress, NO_PROGRESS } from './crazyProgress';

const COMBO_MS: Millis = 5 * 60_000;
const SPEEDY_MS: Millis = 60_000;
/** No list counts more often than this. */
const LONGEST_COMBO = 5;

export type ListOutcome = EarnOutcome & {
  readonly combo: number;
  readonly levelUp: number | null;
};

export const listXP = (combo: number): number => XP.list * Math.min(combo, LONGEST_COMBO);

/** One more finished list, which was begun at `startedAt`. */
export function onListDone(
  progress: CrazyProgress,
  now: Date,
  day: DayKey,
  startedAt: Millis,
): ListOutcome {
  const at = now.getTime();
  const { lastListAt } = progress;
  const combo = lastListAt !== null && isWithin(COMBO_MS, lastListAt, at) ? progress.combo + 1 : 1;
  const soFar = progress.today.day === day ? progress.today : { ...NO_PROGRESS.today, day };
  const today = {
    ...soFar,
    lists: soFar.lists + 1,
    beforeNoon: soFar.beforeNoon + Number(now.getHours() < 12),
  };
  const next: CrazyProgress = {
    ...progress,
    lists: progress.lists + 1,
    xp: progress.xp + listXP(combo),
    today,
    lastListAt: at,
    combo,
  };
  const earned = earn(
    next,
    {
      speed: isWithin(SPEEDY_MS, startedAt, at),
      triple: today.lists >= 3,
      lunch: today.beforeNoon >= 5,
      combo: combo >= 3,
      level10: levelFor(next.xp).level >= 10,
    },
    at,
  );
  return { ...earned, combo, levelUp: levelUp(progress, next) };
}

/** Whether `to` is at most `length` after `from`; not before it, as after a clock was set back. */
const isWithin = (length: Millis, from: Millis, to: Millis): boolean =>
  to >= from && to - from <= length;
