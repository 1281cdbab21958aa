// What a launch does with the notes it finds, decided without touching them. Nothing here ever plans
// to delete: a damaged database is set aside, and a copy is only read.
import type { Millis } from '@/model/records';
import { ageOf } from '../copies/ageOf';

/** What came of one attempt to open the database and read it. */
export type OpenProbe =
  | {
      readonly ok: true;
      /** Notes and pages. */
      readonly notes: number;
      readonly hasSettings: boolean;
      readonly legacyImported: boolean;
      /** Written by a later version of the application. */
      readonly newer: boolean;
    }
  | { readonly ok: false; readonly error: 'corrupt' | 'transient'; readonly attempts: number };

/** A database that could stand in for the live one: a last-good copy or one that was set aside. */
export type SavedCopy = {
  readonly name: string;
  readonly savedAt: Millis | null;
  /** Notes and pages; null when it can't be read. */
  readonly notes: number | null;
  readonly newer?: boolean;
};

export type LaunchPlan =
  | { readonly do: 'retry'; readonly afterMs: Millis }
  | {
      readonly do:
        | 'blocked'
        | 'newer'
        | 'load'
        | 'fresh'
        | 'importLegacy'
        | 'restore'
        | 'setAsideAndRestore';
    };

/** The waits before the second, third and fourth attempt to open. */
const OPEN_RETRY_MS: readonly Millis[] = [250, 500, 1000];

/** The last-good copies, newest first. */
export const LAST_GOOD_NAMES = [
  'ruvo-last-good.db',
  'ruvo-last-good-2.db',
  'ruvo-last-good-3.db',
] as const;

export const DAY_MS: Millis = 86_400_000;

const SET_ASIDE_NAME = /^ruvo-unreadable-(\d+)\.db$/;

export const setAsideName = (now: Millis) => `ruvo-unreadable-${now}.db`;

/** When the database of that name was set aside; null for any other name. */
export function setAsideTime(name: string): Millis | null {
  const digits = SET_ASIDE_NAME.exec(name)?.[1];
  return digits === undefined ? null : Number(digits);
}

/** The latest copy that holds notes. Of equally old ones the first in the list wins. */
export function bestCandidate(copies: readonly SavedCopy[], now: Millis): SavedCopy | null {
  const age = (copy: SavedCopy) => ageOf(copy.savedAt, now);
  return copies
    .filter(({ notes }) => notes !== null && notes > 0)
    .reduce<SavedCopy | null>((best, copy) => (best && age(best) <= age(copy) ? best : copy), null);
}

export function planLaunch(
  probe: OpenProbe,
  copies: readonly SavedCopy[],
  now: Millis,
): LaunchPlan {
  const best = bestCandidate(copies, now);
  if (!probe.ok) {
    if (probe.error === 'corrupt') {
      return { do: best?.newer ? 'newer' : 'setAsideAndRestore' };
    }
    const afterMs = OPEN_RETRY_MS[probe.attempts - 1];
    return afterMs === undefined ? { do: 'blocked' } : { do: 'retry', afterMs };
  }
  if (probe.newer) return { do: 'newer' };
  if (probe.notes > 0 || probe.hasSettings) return { do: 'load' };
  if (best) return { do: best.newer ? 'newer' : 'restore' };
  return { do: probe.legacyImported ? 'fresh' : 'importLegacy' };
}

/**
 * What SQLite says of a damaged file. Damage also gives tables and columns other names, and makes a file
 * look as if nobody might write it.
 */
const DAMAGE = new RegExp(
  [
    'SQLITE_CORRUPT|SQLITE_NOTADB|file is not a database|disk image is malformed',
    'malformed database schema|unsupported file format|readonly database',
    'no such (?:table|column)|has no column named',
  ].join('|'),
  'i',
);
/** SQLite's numbers for a damaged file and a file that is no database: "error code 11", "code: 26". */
const DAMAGE_CODE = /\bcode:? ?(?:11|26)\b/i;

/** SQLite itself doesn't mind, but something in the database isn't as it was written. */
export class Damaged extends Error {
  override name = 'Damaged';
  readonly code = 'SQLITE_CORRUPT';
}

/** Whether the file is damaged, or opening it may succeed a moment later. */
export function classifyOpenError(error: unknown): 'corrupt' | 'transient' {
  const text =
    error instanceof Error
      ? `${error.message} ${(error as { code?: unknown }).code ?? ''}`
      : String(error);
  return DAMAGE.test(text) || DAMAGE_CODE.test(text) ? 'corrupt' : 'transient';
}

/**
 * What becomes of the newest last-good copy when a new one is due: it moves one place down
 * ("rotate"), gives way ("overwrite") or stays ("skip"). An empty store never replaces notes.
 *
 * The second copy counts too. The newest is made anew at every launch, so going by its age alone, a
 * user who opens the application every day would never have more than that one.
 */
export function planBackup(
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
