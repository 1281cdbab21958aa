import type { Millis } from '@/model/records';

/** How long a user may be away to look something up, answer a call or notice that the screen went dark. */
const GLANCE_MS: Millis = 5 * 60_000;
/** How long a user may read a note on the screen and think it over, without touching it. */
const REST_MS: Millis = 60 * 60_000;

export type OpenNote = {
  /** Whether it was begun on Today, and nothing is written in it yet. */
  readonly isBlank: boolean;
  /** How long the user has been away from the application; 0 while it is in front. */
  readonly awayMs: Millis;
  /** How long the user has neither typed nor touched anything. */
  readonly restedMs: Millis;
};

/**
 * Whether the open note is closed now that its day is over. It stays open while the user writes in it. What is
 * written into a blank one belongs to the new day.
 */
export const closesOvernight = ({ isBlank, awayMs, restedMs }: OpenNote): boolean =>
  isBlank || awayMs > GLANCE_MS || restedMs > REST_MS;
