import type { Millis } from '@/model/records';

/** As long as it takes to look something up or to answer a call, or until a dark screen is noticed. */
const GLANCE_MS: Millis = 5 * 60_000;
/** In front of the user, a note may be read and thought over for longer. */
const REST_MS: Millis = 60 * 60_000;

export type OpenNote = {
  /** It was begun on Today, and nothing is written in it yet. */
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
