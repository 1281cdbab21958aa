import {
  fileNames,
  findFile,
  privateFolder,
  removeFile,
  writeFile,
} from '@/platform/files/privateFiles';
import { findSlot } from './browser/slots';
import { askSqlite, startSqlite } from './browser/sqliteThread';
import type { Database, Databases, SqlValue } from './types';

/**
 * The browser's SQLite has room for only a few files, and can neither list nor rename them. So only the
 * database of the notes is there. Copies are plain files in this folder, and are always read whole into
 * memory.
 */
const copiesFolder = () => privateFolder('databases');

/** The name of each open database. */
const names = new WeakMap<Database, string>();

function databaseOver(connection: number, name: string): Database {
  const all = async <Row>(sql: string, params: readonly SqlValue[] = []) => {
    const rows: Row[] = [];
    await askSqlite('each', [connection, sql, params], (row: Row) => rows.push(row));
    return rows;
  };
  const database: Database = {
    exec: (script) => askSqlite('exec', [connection, script]),
    run: async (sql, params) => void (await all(sql, params)),
    all,
    each: (sql, take) => askSqlite('each', [connection, sql, []], take),
    close: () => askSqlite('close', [connection]),
  };
  names.set(database, name);
  return database;
}

/** The file of a closed database, from either place. */
async function find(name: string): Promise<Blob | null> {
  const copy = await findFile(await copiesFolder(), name);
  return copy ? copy.getFile() : findSlot(name);
}

async function get(name: string): Promise<Blob> {
  const file = await find(name);
  if (!file) throw new Error(`There is no database ${name}.`);
  return file;
}

const read: Databases['read'] = async (name) =>
  new Uint8Array(await (await get(name)).arrayBuffer());

const remove: Databases['remove'] = async (name) => {
  await removeFile(await copiesFolder(), name);
  if (await findSlot(name)) await askSqlite('remove', [name]);
};

/** Call it early, and the first database opens sooner. */
export const prepareDatabases = startSqlite;

export const databases: Databases = {
  open: async (name) => databaseOver(await askSqlite('open', [name]), name),

  openCopy: async (name) =>
    databaseOver(await askSqlite('openCopy', [name, await read(name)]), name),

  // Copy the file itself: between two transactions it is complete. SQLite's own backup would be slower, as it
  // copies page by page through the memory.
  backup: async (from, name) => {
    await writeFile(await copiesFolder(), name, await get(names.get(from) ?? ''));
  },

  list: async () => fileNames(await copiesFolder()),

  exists: async (name) => (await find(name)) !== null,

  move: async (from, to) => {
    const folder = await copiesFolder();
    const copy = await findFile(folder, from);
    if (copy) return copy.move(to);
    await writeFile(folder, to, await get(from));
    await remove(from);
  },

  remove,

  read,
};
