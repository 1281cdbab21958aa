import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import { PGlite, type Transaction } from '@electric-sql/pglite';

const MIGRATIONS = fileURLToPath(new URL('../supabase/migrations/', import.meta.url));
/** In the order in which they were added, because an older database may lack the last ones. */
const PLATFORM = ['platform.sql', 'passwords.sql'].map((name) =>
  fileURLToPath(new URL(name, import.meta.url)),
);

export type Database = {
  /** Runs a query with all rights, as the platform itself. */
  readonly query: PGlite['query'];
  /**
   * Runs queries with the rights of a user, or without a sign-in if `userId` is null. The database's policies apply.
   */
  as<T>(userId: string | null, ask: (transaction: Transaction) => Promise<T>): Promise<T>;
  /** Runs several queries with all rights, in one transaction. */
  readonly together: PGlite['transaction'];
  readonly listen: PGlite['listen'];
  close(): Promise<void>;
};

/** Opens the database in a folder, or an empty one in memory. */
export async function openDatabase(folder?: string): Promise<Database> {
  if (folder) mkdirSync(folder, { recursive: true });
  const database = await PGlite.create(folder);
  await bringUpToDate(database);
  return {
    query: database.query.bind(database),
    together: database.transaction.bind(database),
    as: (userId, ask) =>
      database.transaction(async (transaction) => {
        await transaction.query("select set_config('request.jwt.claim.sub', $1, true)", [userId]);
        await transaction.exec(`set local role ${userId ? 'authenticated' : 'anon'}`);
        return ask(transaction);
      }),
    listen: database.listen.bind(database),
    close: () => database.close(),
  };
}

/** Runs the SQL files that this database lacks: first those that simulate the platform, then the migrations. */
async function bringUpToDate(database: PGlite): Promise<void> {
  await database.exec(
    'create schema if not exists stand_in; create table if not exists stand_in.files (name text)',
  );
  const { rows } = await database.query<{ name: string }>('select name from stand_in.files');
  const known = new Set(rows.map(({ name }) => name));
  for (const file of [
    ...PLATFORM,
    ...readdirSync(MIGRATIONS)
      .sort()
      .map((name) => MIGRATIONS + name),
  ]) {
    const name = basename(file);
    if (known.has(name)) continue;
    await database.transaction(async (transaction) => {
      await transaction.exec(readFileSync(file, 'utf8'));
      await transaction.query('insert into stand_in.files values ($1)', [name]);
    });
  }
}
