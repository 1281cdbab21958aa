// The tables in which the notes live, and how they are read. The browser loads this before everything
// else, so that the notes are read while the application is still on its way.
import type { Database, Databases } from '@/platform/database/types';
import type { StoredRows, StoredSetting } from './assembleRows';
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

export async function openNotes(databases: Databases): Promise<Database> {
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
  SettingKey | 'store_version' | 'backup_at' | 'legacy_imported' | 'last_words' | 'written_by';

/** Null when there is none, or one that no version of the application ever wrote. */
function parseVersion(text: string | null | undefined): number | null {
  const version = Number.parseInt(text ?? '', 10);
  return Number.isNaN(version) ? null : version;
}

export async function readMeta(db: Database, key: MetaKey): Promise<string | null> {
  const [row] = await db.all<{ value: string }>('SELECT value FROM meta WHERE key = ?', [key]);
  return row?.value ?? null;
}

export async function readVersion(db: Database): Promise<number | null> {
  return parseVersion(await readMeta(db, 'store_version'));
}

/** All there is, and what the database tells of itself. */
export type Contents = StoredRows & {
  readonly legacyImported: boolean;
  /** The number of the last words that these notes already have. */
  readonly lastWords: number;
  /** The version of the application that checked all notes, and wrote whatever changed since. */
  readonly writtenBy: string | null;
};

const isSettingRow = (row: { readonly key: MetaKey }): row is StoredSetting =>
  row.key.startsWith('settings');

async function readContents(db: Database): Promise<Contents> {
  const [blocks, days, pages, metaRows] = await Promise.all([
    readBlocks(db),
    readDays(db),
    readPages(db),
    db.all<{ key: MetaKey; value: string }>('SELECT key, value FROM meta'),
  ]);
  const meta = new Map(metaRows.map(({ key, value }) => [key, value]));
  return {
    blocks,
    days,
    pages,
    settings: metaRows.filter(isSettingRow),
    version: parseVersion(meta.get('store_version')),
    legacyImported: meta.has('legacy_imported'),
    lastWords: Number(meta.get('last_words')) || 0,
    writtenBy: meta.get('written_by') ?? null,
  };
}

/** The notes' own connection, and all that it holds. */
export type Opened = { readonly db: Database; readonly contents: Contents };

export async function openAndRead(databases: Databases): Promise<Opened> {
  const db = await databases.open(LIVE_NAME);
  try {
    // The tables are there but once, and even to find them there takes a moment.
    const contents = await readContents(db).catch(() =>
      prepareTables(db).then(() => readContents(db)),
    );
    return { db, contents };
  } catch (error) {
    await closeQuietly(db);
    throw error;
  }
}
