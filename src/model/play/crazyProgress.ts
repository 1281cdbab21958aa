import { own } from '@/model/own';
import { count, mapOf, maybe, record, text, time } from '@/model/settings/fields';
import { greaterOf } from './greaterOf';

/** Experience, counts and achievements. */
export const crazyProgress = record({
  xp: count(),
  ticks: count(),
  lists: count(),
  shiny: count(),
  crits: count(),
  /** Achievement id to the time it was earned. */
  earned: mapOf(time()),
  today: record({ day: text(), lists: count(), beforeNoon: count() }),
  lastListAt: maybe(time()),
  /** How many lists were finished shortly after each other. */
  combo: count(),
});

export type CrazyProgress = typeof crazyProgress.first;

export const NO_PROGRESS = crazyProgress.first;

export function mergeProgress(ours: CrazyProgress, theirs: CrazyProgress): CrazyProgress {
  const earned = { ...ours.earned };
  for (const [id, at] of Object.entries(theirs.earned)) {
    earned[id] = Math.min(own(earned, id) ?? at, at);
  }
  return { ...greaterOf(ours, theirs, ({ xp }) => [xp]), earned };
}
