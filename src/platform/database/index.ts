import { Directory, File } from 'expo-file-system';
import { backupDatabaseAsync, defaultDatabaseDirectory, openDatabaseAsync } from 'expo-sqlite';
import { replaceFile } from '@/platform/files/replaceFile';
import { connectionOf, databaseOver } from './expoDatabase';
import type { Databases } from './types';

/**
 * The endings of SQLite's journal files beside a database. Always move them before the database: without its
 * journal, even for a moment, it would lose the changes that are only in there.
 */
const JOURNAL = ['-wal', '-shm'] as const;

const folder = new Directory(`file://${defaultDatabaseDirectory}`);
const fileOf = (name: string) => new File(folder, name);

const removeFile = (file: File) => {
  if (file.exists) file.delete();
};

// A new connection each time, so that closing a copy never closes the notes.
const openOwn = async (name: string) =>
  databaseOver(await openDatabaseAsync(name, { useNewConnection: true }));

/** Nothing to prepare: SQLite is part of the application. */
export const prepareDatabases = () => {};

export const databases: Databases = {
  open: openOwn,

  openCopy: async (name) => {
    if (!fileOf(name).exists) throw new Error(`There is no copy ${name}.`);
    return openOwn(name);
  },

  backup: async (from, name) => {
    const copy = await openOwn(name);
    try {
      await backupDatabaseAsync({
        sourceDatabase: connectionOf(from),
        destDatabase: connectionOf(copy),
      });
    } finally {
      await copy.close();
    }
  },

  list: async () => {
    if (!folder.exists) return [];
    const names = folder.list().map((entry) => entry.name);
    return names.filter((name) => !/-(wal|shm|journal)$/.test(name));
  },

  exists: async (name) => fileOf(name).exists,

  move: async (from, to) => {
    for (const part of JOURNAL) {
      removeFile(fileOf(to + part));
      if (fileOf(from + part).exists) await replaceFile(fileOf(from + part), fileOf(to + part));
    }
    await replaceFile(fileOf(from), fileOf(to));
  },

  remove: async (name) => {
    for (const part of [...JOURNAL, '']) removeFile(fileOf(name + part));
  },

  read: async (name) => fileOf(name).bytes(),
};
