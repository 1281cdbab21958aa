import { existsSync, readdirSync, renameSync, rmSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { backup, DatabaseSync } from 'node:sqlite';
import type { Database, Databases } from './types';

// Always move the journal before its database. If that is interrupted, the last changes are still beside the
// old name or the new one. In the other order, SQLite could find a journal without a database, and would
// delete it.
const JOURNAL = ['-wal', '-shm'] as const;

/** The databases in a folder, through Node's SQLite. For tests and scripts. */
export function nodeDatabases(folder: string): Databases {
  const connections = new WeakMap<Database, DatabaseSync>();
  const fullPath = (name: string) => join(folder, name);

  const open: Databases['open'] = async (name) => {
    const connection = new DatabaseSync(fullPath(name));
    const database = databaseOver(connection);
    connections.set(database, connection);
    return database;
  };
  const remove: Databases['remove'] = async (name) => {
    for (const part of [...JOURNAL, '']) rmSync(fullPath(name + part), { force: true });
  };

  return {
    open,
    openCopy: async (name) => {
      if (!existsSync(fullPath(name))) throw new Error(`There is no copy ${name}.`);
      return open(name);
    },
    backup: async (from, name) => {
      const connection = connections.get(from);
      if (!connection) throw new Error('This database was not opened here.');
      await backup(connection, fullPath(name));
    },
    list: async () => readdirSync(folder).filter((name) => !/-(wal|shm|journal)$/.test(name)),
    exists: async (name) => existsSync(fullPath(name)),
    move: async (from, to) => {
      for (const part of JOURNAL) {
        rmSync(fullPath(to + part), { force: true });
        if (existsSync(fullPath(from + part)))
          renameSync(fullPath(from + part), fullPath(to + part));
      }
      renameSync(fullPath(from), fullPath(to));
    },
    remove,
    read: (name) => readFile(fullPath(name)),
  };
}

function databaseOver(connection: DatabaseSync): Database {
  return {
    exec: async (script) => connection.exec(script),
    run: async (sql, params = []) => {
      connection.prepare(sql).run(...params);
    },
    all: async <Row>(sql: string, params: Parameters<Database['all']>[1] = []) => {
      const statement = connection.prepare(sql);
      try {
        return statement.all(...params) as Row[];
      } catch (error) {
        // Damage can turn a text into a number that is too large for Node's default.
        if ((error as NodeJS.ErrnoException).code !== 'ERR_OUT_OF_RANGE') throw error;
        statement.setReadBigInts(true);
        return statement.all(...params) as Row[];
      }
    },
    each: async <Row>(sql: string, take: (row: Row) => void) => {
      for (const row of connection.prepare(sql).iterate()) take(row as Row);
    },
    close: async () => connection.close(),
  };
}
