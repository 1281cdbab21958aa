// The tables of the notes, and how they are read. The browser loads this file before everything else, so
// that the notes are read while the rest of the application is still loading.
import { isText } from '@/model/exchange/checkValues';
import type { Millis } from '@/model/records';
import type { Database, Databases } from '@/platform/database/types';
import type { StoredRows, StoredSetting } from './assembleRows';
import type { Origin } from './migrations';
import { readBlocks, readDays, readPages } from './readValues';
import type { SettingKey } from './settingRows';

export const LIVE_NAME = 'ruvo.db';

const TABLES = `
PRAGMA journal_mode = WAL;
BEGIN;
CREATE TABLE IF NOT EXISTS blocks (id TEXT PRIMARY KEY NOT NULL, day_key TEXT NOT NULL, json TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS days (day_key TEXT PRIMARY KEY NOT NULL, ids TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS pages (id TEXT PRIMARY KEY NOT NULL, json TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS meta (key TEXT PRIMARY KEY NOT NULL, value TEXT NOT NULL);
CREATE TABLE IF NOT EXISTS unreadable (id TEXT NOT NULL, json TEXT NOT NULL, set_aside_at INTEGER NOT NULL);
COMMIT;
`;

const prepareTables = (db: Database) => db.exec(TABLES);

export async function openNotesFile(databases: Databases): Promise<Database> {
  const db = await databases.open(LIVE_NAME);
  try {
    await prepareTables(db);
    return db;
  } catch (error) {
    await closeQuietly(db);
    throw error;
  }
}

export async function closeQuietly(db: Database): Promise<void> {
  await db.close().catch(() => {});
}

export type MetaKey =
  | SettingKey
  | 'store_version'
  | 'note_count'
  | 'backup_at'
  | 'swept_at'
  | 'is_copied'
  | 'legacy_imported'
  | 'last_words'
  | 'written_by';

/** Null when there is no text, or no number in it. */
function parseNumber(text: string | undefined): number | null {
  const number = Number.parseInt(text ?? '', 10);
  return Number.isNaN(number) ? null : number;
}

/** The `meta` table: facts about the database and its notes. */
export type Meta = Origin &
  Pick<StoredRows, 'count' | 'settings'> & {
    readonly legacyImported: boolean;
    /** When the newest last-good copy was made. */
    readonly copiedAt: Millis | null;
    /** Whether nothing was written since then. */
    readonly isCopied: boolean;
    /** When the text of deleted notes was last removed from the file. */
    readonly sweptAt: Millis | null;
    /**
     * What a closing page couldn't save any more, it kept beside the database, with a number. The notes include everything
     * up to this number.
     */
    readonly lastKept: number;
  };

const isSettingRow = (row: { readonly key: MetaKey }): row is StoredSetting =>
  row.key.startsWith('settings');

export async function readMeta(db: Database): Promise<Meta> {
  const all = await db.all<{ key: MetaKey; value: string }>('SELECT key, value FROM meta');
  // Damage can turn texts into numbers or nulls.
  const rows = all.filter(({ key, value }) => isText(key) && isText(value));
  const meta = new Map(rows.map(({ key, value }) => [key, value]));
  return {
    settings: rows.filter(isSettingRow),
    count: parseNumber(meta.get('note_count')),
    version: parseNumber(meta.get('store_version')),
    writtenBy: meta.get('written_by') ?? null,
    legacyImported: meta.has('legacy_imported'),
    copiedAt: parseNumber(meta.get('backup_at')),
    sweptAt: parseNumber(meta.get('swept_at')),
    isCopied: meta.get('is_copied') === 'yes',
    lastKept: parseNumber(meta.get('last_words')) ?? 0,
  };
}

export type Contents = StoredRows & Meta;

async function readContents(db: Database): Promise<Contents> {
  const [blocks, days, pages, meta] = await Promise.all([
    readBlocks(db),
    readDays(db),
    readPages(db),
    readMeta(db),
  ]);
  return { blocks, days, pages, ...meta };
}

/** An open connection to the notes, and everything in the database. */
export type Opened = { readonly db: Database; readonly contents: Contents };

export const openAndRead = (databases: Databases): Promise<Opened> =>
  openWith(databases, '').catch((error) =>
    openWith(databases, WITHOUT_SHARED_FILE).catch(() => {
      throw error;
    }),
  );

/**
 * SQLite creates a file that all connections share. On a full disk there is no room for it, but the notes can be read
 * without it if this is the only connection.
 */
const WITHOUT_SHARED_FILE = 'PRAGMA locking_mode = EXCLUSIVE;';

async function openWith(databases: Databases, setting: string): Promise<Opened> {
  const db = await databases.open(LIVE_NAME);
  try {
    if (setting) await db.exec(setting);
    // Only the very first launch has to create the tables, and even checking for them takes time.
    const contents = await readContents(db).catch(() =>
      prepareTables(db).then(() => readContents(db)),
    );
    return { db, contents };
  } catch (error) {
    await closeQuietly(db);
    throw error;
  }
}
