import type { SQLiteDatabase } from 'expo-sqlite';
import type { Database } from './types';

const connections = new WeakMap<Database, SQLiteDatabase>();

/** An open connection of the phone's or the browser's SQLite, as the storage knows it. */
export function databaseOver(connection: SQLiteDatabase): Database {
  const database: Database = {
    exec: (script) => connection.execAsync(script),
    run: async (sql, params = []) => {
      await connection.runAsync(sql, [...params]);
    },
    all: (sql, params = []) => connection.getAllAsync(sql, [...params]),
    close: () => connection.closeAsync(),
  };
  connections.set(database, connection);
  return database;
}

/** The connection under a database, for the few calls that need it. */
export function connectionOf(database: Database): SQLiteDatabase {
  const connection = connections.get(database);
  if (!connection) throw new Error('This database was not opened here.');
  return connection;
}
