// The databases that can stand in for the live one: three rotating last-good copies, and whatever was
// set aside as damaged.
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Database, Databases } from '@/platform/database/types';
import {
  type Assembled,
  assembleFromRows,
  type StoredRows,
  type StoredSetting,
} from './assembleRows';
import { countMissing, takeMissing } from './findMissing';
import {
  bestCandidate,
  LAST_GOOD_NAMES,
  planBackup,
  type SavedCopy,
  setAsideName,
  setAsideTime,
} from './launchPlan';
import { isNewer } from './migrations';
import { writeMeta } from './notesDatabase';
import { closeQuietly, LIVE_NAME, readMeta, readVersion } from './readNotes';
import { readBlocks, readDays, readPages } from './readValues';
import { SETTING_KEYS } from './settingRows';
import { countNotes } from './writePlan';

const [NEWEST, SECOND, THIRD] = LAST_GOOD_NAMES;

/** Every copy there is, the last-good ones first. */
export async function savedCopies(databases: Databases): Promise<SavedCopy[]> {
  const all = await twice(databases.list).catch(() => []);
  const setAside = all.filter((name) => setAsideTime(name) !== null);
  const copies: SavedCopy[] = [];
  for (const name of [...LAST_GOOD_NAMES, ...setAside]) {
    const copy = await inspect(databases, name);
    if (copy) copies.push(copy);
  }
  return copies;
}

/** What a copy holds; null when there is none of that name. */
async function inspect(databases: Databases, name: string): Promise<SavedCopy | null> {
  const isThere = await twice(() => databases.exists(name)).catch(() => false);
  if (!isThere) return null;
  const read = () =>
    withCopy(databases, name, async (db) => ({
      name,
      savedAt: await madeAt(db, name),
      notes: (await countReadable(db, 'blocks')) + (await countReadable(db, 'pages')),
      newer: isNewer(await readVersion(db)),
    }));
  return twice(read).catch(() => ({ name, savedAt: setAsideTime(name), notes: null }));
}

/** The notes may depend on a copy, so one call that fails for a moment doesn't give it up. */
const twice = <T>(attempt: () => Promise<T>): Promise<T> => attempt().catch(attempt);

/** Counts by measuring every text, so that a damaged part of the file shows before it is needed. */
async function countReadable(db: Database, table: 'blocks' | 'pages'): Promise<number> {
  const sql = `SELECT count(*) AS rows, total(length(json)) AS characters FROM ${table}`;
  const [counted] = await db.all<{ rows: number }>(sql);
  return counted?.rows ?? 0;
}

async function madeAt(db: Database, name: string): Promise<Millis | null> {
  return setAsideTime(name) ?? (Number(await readMeta(db, 'backup_at')) || null);
}

async function withCopy<T>(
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

export type Restored = {
  readonly state: SavedState;
  readonly savedAt: Millis | null;
  /** How many notes and pages are lost in every copy. */
  readonly dropped: number;
};

/**
 * The notes of the latest copy that gives any. A copy that fails gives way to the next, and what one
 * has lost comes from the others.
 */
export async function restoreBest(
  databases: Databases,
  copies: readonly SavedCopy[],
  now: Millis,
): Promise<Restored | null> {
  const best = bestCandidate(
    copies.filter(({ newer }) => !newer),
    now,
  );
  if (!best) return null;
  const others = copies.filter((copy) => copy !== best);
  const read = () => withCopy(databases, best.name, readCopy);
  const copy = await twice(read).catch(() => null);
  // Without its notes a copy is of no use.
  if (!copy || countNotes(copy.state.data) === 0) return restoreBest(databases, others, now);
  const { rows, state, unreadableIds, unreadablePageIds } = copy;
  const { savedAt } = best;
  const missing = {
    blocks: [...copy.missing.blocks, ...unreadableIds],
    pages: [...copy.missing.pages, ...unreadablePageIds],
  };
  const dropped = countMissing(missing);
  const older = dropped > 0 ? await restoreBest(databases, others, now) : null;
  if (!older) return { state, savedAt, dropped };
  const found = takeMissing(missing, older.state.data);
  const whole = assembleFromRows(rows, { found });
  return { state: whole.state, savedAt, dropped: dropped - countNotes(found) };
}

/** Of all but the notes a copy gives what it can. */
async function readCopy(db: Database): Promise<Assembled & { readonly rows: StoredRows }> {
  const blocks = await readBlocks(db);
  const days = await twice(() => readDays(db)).catch(() => ({}));
  const pages = await twice(() => readPages(db)).catch(() => ({}));
  const settings: StoredSetting[] = [];
  for (const key of SETTING_KEYS) {
    const value = await twice(() => readMeta(db, key)).catch(() => null);
    if (value !== null) settings.push({ key, value });
  }
  const version = await twice(() => readVersion(db)).catch(() => null);
  const rows = { blocks, days, pages, settings, version };
  return { rows, ...assembleFromRows(rows) };
}

/** Keeps the closed database of the notes as one of the copies, because it is damaged. */
export async function moveDatabaseAside(databases: Databases, now: Millis): Promise<void> {
  await databases.move(LIVE_NAME, setAsideName(now));
}

/** A copy is made under this name first: cut off halfway, it must not stand in for a whole one. */
const UNFINISHED = 'ruvo-last-good-new.db';

/** Makes the newest last-good copy of the open notes, when one is due. */
export async function backUpDatabase(
  databases: Databases,
  db: Database,
  noteCount: number,
  now: Millis,
): Promise<void> {
  const newest = await inspect(databases, NEWEST);
  const second = await inspect(databases, SECOND);
  const plan = planBackup(noteCount, newest, second, now);
  if (plan === 'skip') return;
  await writeMeta(db, 'backup_at', String(now));
  await databases.remove(UNFINISHED);
  try {
    await databases.backup(db, UNFINISHED);
  } catch (error) {
    await databases.remove(UNFINISHED); // A full disk needs the room back.
    throw error;
  }
  if (plan === 'rotate') {
    // A copy that can't be read never takes the place of one that can.
    if (second?.notes) await databases.move(SECOND, THIRD);
    if (newest) await databases.move(NEWEST, SECOND);
  }
  await databases.move(UNFINISHED, NEWEST);
}
