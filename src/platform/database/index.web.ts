import { deleteDatabaseAsync, deserializeDatabaseAsync, openDatabaseAsync } from 'expo-sqlite';
import {
  fileNames,
  findFile,
  privateFolder,
  removeFile,
  writeFile,
} from '@/platform/files/privateFiles';
import { findSlot } from './browserSlots';
import { connectionOf, databaseOver } from './expoDatabase';
import type { Databases } from './types';

/**
 * The browser's SQLite has room for a handful of files, which it can neither list nor rename. Only
 * databases that are written live there. Copies are plain files in a folder of ours: they are only
 * ever read whole, into memory.
 */
const copiesFolder = () => privateFolder('databases');

/** The file of a closed database, wherever it lies. */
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
  if (await findSlot(name)) await deleteDatabaseAsync(name);
};

export const databases: Databases = {
  open: async (name) => databaseOver(await openDatabaseAsync(name)),

  openCopy: async (name) => databaseOver(await deserializeDatabaseAsync(await read(name))),

  // Between two transactions the file holds everything. SQLite would read it page by page, and hand
  // it over through the memory.
  backup: async (from, name) => {
    const { databasePath } = connectionOf(from);
    const file = await get(databasePath.slice(databasePath.lastIndexOf('/') + 1));
    await writeFile(await copiesFolder(), name, file);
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
