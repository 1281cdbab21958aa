import {
  backupDatabaseAsync,
  deleteDatabaseAsync,
  deserializeDatabaseAsync,
  openDatabaseAsync,
} from 'expo-sqlite';
import { readSlot } from './browserSlots';
import { connectionOf, databaseOver } from './expoDatabase';
import type { Databases } from './types';

/**
 * The browser's SQLite has room for a handful of files, which it can neither list nor rename. Only
 * databases that are written live there. Copies are plain files in a folder of ours: they are only
 * ever read whole, into memory.
 */
async function copiesFolder(): Promise<FileSystemDirectoryHandle> {
  const root = await navigator.storage.getDirectory();
  return root.getDirectoryHandle('databases', { create: true });
}

async function readCopy(name: string): Promise<Uint8Array | null> {
  const folder = await copiesFolder();
  try {
    const handle = await folder.getFileHandle(name);
    return new Uint8Array(await (await handle.getFile()).arrayBuffer());
  } catch (error) {
    if ((error as DOMException).name === 'NotFoundError') return null;
    throw error;
  }
}

/** What was there stays whole until the new bytes are all written. */
async function writeCopy(name: string, bytes: Uint8Array): Promise<void> {
  const handle = await (await copiesFolder()).getFileHandle(name, { create: true });
  const writer = await handle.createWritable();
  await writer.write(bytes as Uint8Array<ArrayBuffer>);
  await writer.close();
}

async function removeCopy(name: string): Promise<void> {
  const folder = await copiesFolder();
  await folder.removeEntry(name).catch((error: DOMException) => {
    if (error.name !== 'NotFoundError') throw error;
  });
}

async function copyNames(): Promise<string[]> {
  const names: string[] = [];
  for await (const name of (await copiesFolder()).keys()) names.push(name);
  return names;
}

/** The bytes of a closed database, wherever it lies. */
async function bytesOf(name: string): Promise<Uint8Array> {
  const bytes = (await readCopy(name)) ?? (await readSlot(name));
  if (!bytes) throw new Error(`There is no database ${name}.`);
  return bytes;
}

async function remove(name: string): Promise<void> {
  await removeCopy(name);
  if (await readSlot(name)) await deleteDatabaseAsync(name);
}

export const databases: Databases = {
  open: async (name) => {
    const database = databaseOver(await openDatabaseAsync(name));
    const copy = await readCopy(name);
    if (copy) {
      // A copy that was given this name becomes the live database.
      const source = await deserializeDatabaseAsync(copy);
      await backupDatabaseAsync({ sourceDatabase: source, destDatabase: connectionOf(database) });
      await source.closeAsync();
      await removeCopy(name);
    }
    return database;
  },

  openCopy: async (name) => databaseOver(await deserializeDatabaseAsync(await bytesOf(name))),

  backup: async (from, name) => writeCopy(name, await connectionOf(from).serializeAsync()),

  list: copyNames,

  exists: async (name) => (await copyNames()).includes(name) || (await readSlot(name)) !== null,

  move: async (from, to) => {
    await writeCopy(to, await bytesOf(from));
    await remove(from);
  },

  remove,

  read: bytesOf,
};
