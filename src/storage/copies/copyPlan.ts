// Decides which copy to restore when the notes are damaged, and which one a new copy replaces. Pure: it
// touches no file.
import type { Millis } from '@/model/records';
import { ageOf, DAY_MS } from './ageOf';

/** A database that could stand in for the live one: a last-good copy or one that was set aside. */
export type SavedCopy = {
  readonly name: string;
  readonly savedAt: Millis | null;
  /** Notes and pages; null when it can't be read. */
  readonly notes: number | null;
  readonly newer?: boolean;
};

/** The last-good copies, newest first. */
export const LAST_GOOD_NAMES = [
  'ruvo-last-good.db',
  'ruvo-last-good-2.db',
  'ruvo-last-good-3.db',
] as const;

const SET_ASIDE_NAME = /^ruvo-unreadable-(\d+)\.db$/;

export const setAsideName = (now: Millis) => `ruvo-unreadable-${now}.db`;

/** When the database of that name was set aside; null for any other name. */
export function setAsideTime(name: string): Millis | null {
  const digits = SET_ASIDE_NAME.exec(name)?.[1];
  return digits === undefined ? null : Number(digits);
}

/**
 * The latest copy that holds notes, and the first in the list of equally old ones. Without any, one that
 * couldn't be read: it may still give some of its notes, and it shows that there were notes.
 */
export function bestCandidate(copies: readonly SavedCopy[], now: Millis): SavedCopy | null {
  const age = (copy: SavedCopy) => ageOf(copy.savedAt, now);
  const latest = copies
    .filter(({ notes }) => notes !== null && notes > 0)
    .reduce<SavedCopy | null>((best, copy) => (best && age(best) <= age(copy) ? best : copy), null);
  return latest ?? copies.find(({ notes }) => notes === null) ?? null;
}

/**
 * What a new copy does to the newest last-good one: it moves that one place down ("rotate"), replaces it
 * ("overwrite") or isn't made ("skip"). An empty store never replaces notes.
 *
 * The age of the second copy counts too. The newest is replaced at every launch, so by its age alone a user
 * who opens the application every day would never have a second one.
 */
export function planCopy(
  noteCount: number,
  newest: SavedCopy | null,
  second: SavedCopy | null,
  now: Millis,
): 'skip' | 'rotate' | 'overwrite' {
  if (!newest) return noteCount > 0 ? 'overwrite' : 'skip';
  if (noteCount === 0 && newest.notes) return 'skip';
  if (newest.notes === null) return 'rotate';
  const isOld = ({ savedAt }: SavedCopy) => savedAt !== null && ageOf(savedAt, now) >= DAY_MS;
  const isSecondDue = !second || second.notes === null || isOld(second);
  return isSecondDue || isOld(newest) ? 'rotate' : 'overwrite';
}
