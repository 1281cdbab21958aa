// Writes to the database of the notes.
import type { Millis } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Database } from '@/platform/database/types';
import { type Assembled, PAGE_PREFIX, type StoredRow } from './assembleRows';
import { Damaged } from './damage';
import { STORE_VERSION } from './migrations';
import type { MetaKey } from './readNotes';
import { planWrites, type WritePlan } from './writePlan';

export async function writeMeta(db: Database, key: MetaKey, value: string): Promise<void> {
  await db.run('INSERT OR REPLACE INTO meta (key, value) VALUES (?, ?)', [key, value]);
}

/**
 * Runs the work in a transaction: all of it or nothing. Calls must not overlap, as a connection has one
 * transaction at a time. At launch they follow each other, and later each is a task in the saver's queue.
 */
async function inTransaction<T>(db: Database, work: () => Promise<T>): Promise<T> {
  await begin(db);
  try {
    const result = await work();
    await db.exec('COMMIT');
    return result;
  } catch (error) {
    await db.exec('ROLLBACK').catch(() => {});
    throw error;
  }
}

async function begin(db: Database): Promise<void> {
  try {
    await db.exec('BEGIN EXCLUSIVE');
  } catch (error) {
    // If an earlier rollback failed, its transaction is still open. Without this no save would work again.
    await db.exec('ROLLBACK').catch(() => Promise.reject(error));
    await db.exec('BEGIN EXCLUSIVE');
  }
}

/** Writes a plan with its meta values, all of it or nothing. Resolves to the number of characters written. */
export async function applyPlan(
  db: Database,
  plan: WritePlan,
  meta: readonly (readonly [MetaKey, string])[] = [],
): Promise<number> {
  return inTransaction(db, async () => {
    for (const [key, value] of meta) await writeMeta(db, key, value);
    return writePlan(db, plan);
  });
}

/**
 * Fails when any database page (a block of the file) is damaged. SQLite itself reads and even writes such a
 * file without an error, as long as it needs only the other pages.
 */
export async function checkPages(db: Database): Promise<void> {
  const [found] = await db.all<{ integrity_check: string }>('PRAGMA integrity_check(1)');
  if (found?.integrity_check !== 'ok') throw new Damaged(found?.integrity_check);
}

/** Removes the text of deleted rows from the file. SQLite itself only marks their place as free. */
export async function sweep(db: Database): Promise<void> {
  await db.exec('VACUUM');
  await emptyJournal(db);
}

/**
 * Moves new changes from the journal into the database. Few changes could stay in the journal for days, where
 * one damaged byte would silently undo all that follow it.
 */
export const emptyJournal = (db: Database): Promise<void> =>
  db.exec('PRAGMA wal_checkpoint(TRUNCATE)');

async function writePlan(db: Database, plan: WritePlan): Promise<number> {
  const lengths = [
    await insertRows(db, INSERT_BLOCKS, plan.upsertBlocks, (block) => [
      block.id,
      block.dayKey,
      JSON.stringify(block),
    ]),
    await insertRows(db, INSERT_PAGES, plan.upsertPages, (page) => [page.id, JSON.stringify(page)]),
    await insertRows(db, INSERT_DAYS, plan.upsertDays, ([day, ids]) => [day, JSON.stringify(ids)]),
    await insertRows(db, INSERT_META, plan.settings, ([key, value]) => [
      key,
      JSON.stringify(value),
    ]),
  ];
  await deleteRows(db, 'DELETE FROM blocks WHERE id', plan.deleteBlocks);
  await deleteRows(db, 'DELETE FROM pages WHERE id', plan.deletePages);
  await deleteRows(db, 'DELETE FROM days WHERE day_key', plan.deleteDays);
  if (plan.count !== null) await writeMeta(db, 'note_count', String(plan.count));
  // A migrated state is always written with its settings, so the version always matches the rows.
  if (plan.settings.length > 0) await writeMeta(db, 'store_version', String(STORE_VERSION));
  return lengths.reduce((sum, length) => sum + length, 0);
}

// In the browser each call goes to another thread, which takes longer than the writing itself. So the rows
// are passed together, as one JSON text that the statement splits.
const INSERT_BLOCKS = `INSERT OR REPLACE INTO blocks (id, day_key, json)
  SELECT value ->> 0, value ->> 1, value ->> 2 FROM json_each(?)`;
const INSERT_PAGES = `INSERT OR REPLACE INTO pages (id, json)
  SELECT value ->> 0, value ->> 1 FROM json_each(?)`;
const INSERT_DAYS = `INSERT OR REPLACE INTO days (day_key, ids)
  SELECT value ->> 0, value ->> 1 FROM json_each(?)`;
const INSERT_META = `INSERT OR REPLACE INTO meta (key, value)
  SELECT value ->> 0, value ->> 1 FROM json_each(?)`;

/** More would hold a large store's whole text in memory at once. */
const ROWS_AT_ONCE = 1000;

async function insertRows<T>(
  db: Database,
  sql: string,
  records: readonly T[],
  toRow: (record: T) => readonly string[],
): Promise<number> {
  let length = 0;
  for (let from = 0; from < records.length; from += ROWS_AT_ONCE) {
    const rows = JSON.stringify(records.slice(from, from + ROWS_AT_ONCE).map(toRow));
    await db.run(sql, [rows]);
    length += rows.length;
  }
  return length;
}

async function deleteRows(db: Database, deleteWhere: string, keys: readonly string[]) {
  if (keys.length === 0) return;
  await db.run(`${deleteWhere} IN (SELECT value FROM json_each(?))`, [JSON.stringify(keys)]);
}

type RowsToSetAside = Pick<Assembled, 'unreadableIds' | 'unreadablePageIds'>;

// OR IGNORE: damage can leave a row without its text. There is nothing to keep of it.
const COPY_ASIDE = 'INSERT OR IGNORE INTO unreadable (id, json, set_aside_at)';

/** Copies the rows of notes to the set-aside rows, unchanged. Call it before deleting those notes. */
export async function copyAside(db: Database, ids: readonly string[], now: Millis): Promise<void> {
  await db.run(
    `${COPY_ASIDE} SELECT id, json, ? FROM blocks WHERE id IN (SELECT value FROM json_each(?))`,
    [now, JSON.stringify(ids)],
  );
}

/**
 * Moves unreadable rows to the set-aside rows, unchanged, and writes the state that was assembled from the
 * others. Its day lists replace all existing ones.
 */
export async function setAsideRows(
  db: Database,
  { unreadableIds, unreadablePageIds }: RowsToSetAside,
  state: SavedState,
  now: Millis,
): Promise<void> {
  await inTransaction(db, async () => {
    await copyAside(db, unreadableIds, now);
    await deleteRows(db, 'DELETE FROM blocks WHERE id', unreadableIds);
    await db.run(
      `${COPY_ASIDE} SELECT '${PAGE_PREFIX}' || id, json, ? FROM pages WHERE id IN (SELECT value FROM json_each(?))`,
      [now, JSON.stringify(unreadablePageIds)],
    );
    await deleteRows(db, 'DELETE FROM pages WHERE id', unreadablePageIds);
    await db.exec('DELETE FROM days');
    await writePlan(db, planWrites(null, state));
  });
}

export function readSetAsideRows(db: Database): Promise<(StoredRow & { set_aside_at: Millis })[]> {
  return db.all('SELECT id, json, set_aside_at FROM unreadable');
}

export async function countSetAsideRows(db: Database): Promise<number> {
  const [counted] = await db.all<{ n: number }>('SELECT count(*) AS n FROM unreadable');
  return counted?.n ?? 0;
}

/** Writes a state with notes from set-aside rows, and deletes those rows. */
export async function returnRows(db: Database, ids: readonly string[], state: SavedState) {
  await inTransaction(db, async () => {
    await writePlan(db, planWrites(null, state));
    await deleteRows(db, 'DELETE FROM unreadable WHERE id', ids);
  });
}
