import type { Millis } from '@/model/records';
import { type EarnOutcome, earn } from './achievements';
import type { CrazyProgress } from './crazyProgress';

export type WiderFacts = {
  readonly pages: number;
  /** The stored days of the streak. */
  readonly streak: number;
  /** The ids of the gems won. */
  readonly gems: readonly string[];
  /** How many geodes were opened. */
  readonly geodes: number;
};

/** The achievements that depend on the rest of the application. */
export const checkWider = (
  progress: CrazyProgress,
  at: Millis,
  { pages, streak, gems, geodes }: WiderFacts,
): EarnOutcome =>
  earn(
    progress,
    {
      collector: pages >= 10,
      week: streak >= 7,
      month: streak >= 30,
      gem: gems.length > 0,
      geologist: geodes >= 50,
      legend: gems.includes('opal') || gems.includes('royalhotdog'),
    },
    at,
  );
