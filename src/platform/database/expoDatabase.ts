import type { SQLiteDatabase, SQLiteExecuteAsyncResult } from 'expo-sqlite';
import type { Database, SqlValue } from './types';

const connections = new WeakMap<Database, SQLiteDatabase>();

/** Wraps an open connection of Expo's SQLite as a `Database`. */
export function databaseOver(connection: SQLiteDatabase): Database {
  const database: Database = {
    exec: (script) => connection.execAsync(script),
    run: (sql, params) => execute(connection, sql, params, async () => {}),
    all: <Row>(sql: string, params?: readonly SqlValue[]) =>
      execute(connection, sql, params, (result: SQLiteExecuteAsyncResult<Row>) =>
        result.getAllAsync(),
      ),
    each: <Row>(sql: string, take: (row: Row) => void) =>
      execute(connection, sql, [], async (result: SQLiteExecuteAsyncResult<Row>) => {
        for await (const row of result) take(row);
      }),
    close: () => connection.closeAsync(),
  };
  connections.set(database, connection);
  return database;
}

/**
 * Like the package's own `runAsync` and `getAllAsync`. But those can hide why a statement failed, as
 * finalizing it may fail as well, with a message that lacks the reason. A damaged database would then look
 * like a busy one.
 */
async function execute<Row, T>(
  connection: SQLiteDatabase,
  sql: string,
  params: readonly SqlValue[] = [],
  read: (result: SQLiteExecuteAsyncResult<Row>) => Promise<T>,
): Promise<T> {
  const statement = await connection.prepareAsync(sql);
  try {
    return await read(await statement.executeAsync<Row>([...params]));
  } finally {
    await statement.finalizeAsync().catch(() => {});
  }
}

/** Expo's connection of a database, for functions that need it. */
export function connectionOf(database: Database): SQLiteDatabase {
  const connection = connections.get(database);
  if (!connection) throw new Error('This database was not opened here.');
  return connection;
}
