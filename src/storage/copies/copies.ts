// The databases that can stand in for the live one: three rotating last-good copies, and whatever was
// set aside as damaged.
import { pick } from '@/model/exchange/settingsKinds';
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Database, Databases } from '@/platform/database/types';
import { type Assembled, assembleFromRows, type StoredRows } from '../database/assembleRows';
import { countMissing, takeMissing } from '../database/findMissing';
import { isNewer, isSameVersion } from '../database/migrations';
import { writeMeta } from '../database/notesDatabase';
import { closeQuietly, LIVE_NAME, readMeta } from '../database/readNotes';
import { readBlocks, readDays, readPages, rescueValues } from '../database/readValues';
import { countNotes } from '../database/writePlan';
import {
  bestCandidate,
  LAST_GOOD_NAMES,
  planCopy,
  type SavedCopy,
  setAsideName,
  setAsideTime,
} from './copyPlan';

const [NEWEST, SECOND, THIRD] = LAST_GOOD_NAMES;

/**
 * All copies, the last-good ones first. `version` is this build's: it tells copies by a later build from
 * damaged ones that this build wrote.
 */
export async function savedCopies(databases: Databases, version?: string): Promise<SavedCopy[]> {
  const all = await withRetry(databases.list).catch(() => []);
  const setAside = all.filter((name) => setAsideTime(name) !== null);
  const copies: SavedCopy[] = [];
  for (const name of [...LAST_GOOD_NAMES, ...setAside]) {
    const copy = await inspect(databases, name, countKnown, version);
    if (copy) copies.push(copy);
  }
  return copies;
}

/** Describes a copy; null when there is none of that name. */
async function inspect(
  databases: Databases,
  name: string,
  count: Count,
  version?: string,
): Promise<SavedCopy | null> {
  // If in doubt, a copy is there: without any, the notes would open as if they were new.
  const isThere = await withRetry(() => databases.exists(name)).catch(() => true);
  if (!isThere) return null;
  const read = () =>
    withCopy(databases, name, async (db) => {
      const meta = await readMeta(db);
      const notes = (await count(db, 'blocks')) + (await count(db, 'pages'));
      // One damaged byte can hide all rows without an error. Then only the stored number tells that there were notes.
      const hasLostAll = notes === 0 && (meta.count ?? 0) > 0;
      return {
        name,
        savedAt: setAsideTime(name) ?? meta.copiedAt,
        notes: hasLostAll ? null : notes,
        newer: isNewer(meta, version),
      };
    });
  return withRetry(read).catch(() => ({ name, savedAt: setAsideTime(name), notes: null }));
}

/** Tries once more after a failure: the notes may depend on this copy, and a file can be busy for a moment. */
const withRetry = <T>(attempt: () => Promise<T>): Promise<T> => attempt().catch(attempt);

type Count = (db: Database, table: 'blocks' | 'pages') => Promise<number>;

/** Counts the rows and reads every text on the way, so that it fails when a part of the table is damaged. */
const countWhole: Count = async (db, table) => {
  const sql = `SELECT count(*) AS rows, total(length(json)) AS characters FROM ${table}`;
  const [counted] = await db.all<{ rows: number }>(sql);
  return counted?.rows ?? 0;
};

/** Counts damaged rows too, as long as the table or its index has them all. */
const countKnown: Count = (db, table) =>
  countWhole(db, table).catch(async () => {
    const [counted] = await db.all<{ rows: number }>(`SELECT count(*) AS rows FROM ${table}`);
    return counted?.rows ?? 0;
  });

export async function withCopy<T>(
  databases: Databases,
  name: string,
  use: (db: Database) => Promise<T>,
): Promise<T> {
  const db = await databases.openCopy(name);
  try {
    return await use(db);
  } finally {
    await closeQuietly(db);
  }
}

type Restored = {
  /** Null when no copy gives any notes. */
  readonly found: {
    readonly state: SavedState;
    readonly savedAt: Millis | null;
    /** How many notes and pages are lost in every copy. */
    readonly dropped: number;
    /** Whether the settings are lost in every copy. They count as one more in `dropped`. */
    readonly lostSettings: boolean;
  } | null;
  /** The copies that failed or have lost something. */
  readonly damaged: readonly SavedCopy[];
};

/**
 * The notes of the latest copy that has any. If a copy can't be read, the next one is taken, and what the
 * chosen copy has lost comes from the others.
 */
export async function restoreBest(
  databases: Databases,
  copies: readonly SavedCopy[],
  now: Millis,
  version?: string,
): Promise<Restored> {
  const best = bestCandidate(
    copies.filter(({ newer }) => !newer),
    now,
  );
  if (!best) return { found: null, damaged: [] };
  const others = copies.filter((copy) => copy !== best);
  const read = () => withCopy(databases, best.name, (db) => readCopy(db, version));
  const copy = await withRetry(read).catch(() => null);
  // Without its notes a copy is of no use.
  if (!copy || countNotes(copy.state.data) === 0) {
    const next = await restoreBest(databases, others, now, version);
    return { ...next, damaged: [best, ...next.damaged] };
  }
  const { rows, state, unreadableIds, unreadablePageIds } = copy;
  const { savedAt } = best;
  const unreadable = unreadableIds.length + unreadablePageIds.length;
  const missing = { ...copy.missing, notes: copy.missing.notes + unreadable };
  const dropped = countMissing(missing);
  const lostSettings = missing.settings.length > 0;
  const own = { state, savedAt, dropped, lostSettings };
  if (dropped === 0) return { found: own, damaged: [] };

  const older = await restoreBest(databases, others, now, version);
  const damaged = [best, ...older.damaged];
  if (!older.found) return { found: own, damaged };
  const taken = takeMissing(missing, state, older.found.state.data);
  const { data } = assembleFromRows(rows, { found: taken }).state;
  const lost = pick(older.found.state.settings, (name) => missing.settings.includes(name));
  const settings = { ...state.settings, ...lost };
  const areBack = lostSettings && !older.found.lostSettings;
  const returned = countNotes(taken) + Number(areBack);
  const found = {
    state: { data, settings },
    savedAt,
    dropped: Math.max(0, dropped - returned),
    lostSettings: lostSettings && !areBack,
  };
  return { found, damaged };
}

const NO_META = { settings: [], count: null, version: null, writtenBy: null };

/** Reads as much of a copy as possible: a table that fails counts as empty. */
async function readCopy(
  db: Database,
  version: string | undefined,
): Promise<Assembled & { readonly rows: StoredRows }> {
  const blocks = await withRetry(() => readBlocks(db)).catch(() => rescueValues(db, 'blocks'));
  const days = await withRetry(() => readDays(db)).catch(() => ({}));
  const pages = await withRetry(() => readPages(db))
    .catch(() => rescueValues(db, 'pages'))
    .catch(() => ({}));
  const meta = await withRetry(() => readMeta(db)).catch(() => NO_META);
  const rows = { blocks, days, pages, ...meta };
  return { rows, ...assembleFromRows(rows, { isSameVersion: isSameVersion(meta, version) }) };
}

/** For a reset: the last-good copies still have everything that was deleted. */
export async function removeLastGood(databases: Databases): Promise<void> {
  for (const name of LAST_GOOD_NAMES) await databases.remove(name);
}

/** Renames the damaged database of the notes, which must be closed, so that it becomes one of the copies. */
export async function moveDatabaseAside(databases: Databases, now: Millis): Promise<void> {
  await databases.move(LIVE_NAME, setAsideName(now));
}

/** Renames damaged last-good copies, so that no newer copy replaces them and the user can share them. */
export async function keepCopiesAside(
  databases: Databases,
  copies: readonly SavedCopy[],
  now: Millis,
): Promise<void> {
  for (const { name, savedAt } of copies) {
    if (setAsideTime(name) !== null) continue;
    // From now on the time in the name is the only record of the notes' age.
    let time = savedAt !== null && savedAt > 0 ? savedAt : now;
    while (await databases.exists(setAsideName(time))) time += 1;
    await databases.move(name, setAsideName(time));
  }
}

/** A copy gets its real name only when it is complete, so that an interrupted one is never restored. */
const UNFINISHED = 'ruvo-last-good-new.db';

/** Makes the newest last-good copy of the open notes, when one is due. */
export async function copyDatabase(
  databases: Databases,
  db: Database,
  noteCount: number,
  now: Millis,
): Promise<void> {
  const newest = await inspect(databases, NEWEST, countWhole);
  const second = await inspect(databases, SECOND, countWhole);
  const plan = planCopy(noteCount, newest, second, now);
  if (plan === 'skip') return;
  await writeMeta(db, 'backup_at', String(now));
  await databases.remove(UNFINISHED);
  try {
    await databases.backup(db, UNFINISHED);
  } catch (error) {
    await databases.remove(UNFINISHED); // The disk may be full.
    throw error;
  }
  if (plan === 'rotate') {
    // A copy that can't be read never takes the place of one that can.
    if (second?.notes) await databases.move(SECOND, THIRD);
    if (newest) await databases.move(NEWEST, SECOND);
  }
  await databases.move(UNFINISHED, NEWEST);
}
