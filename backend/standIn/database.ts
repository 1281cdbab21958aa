import { mkdirSync, readdirSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { fileURLToPath } from 'node:url';
import { PGlite, type Transaction } from '@electric-sql/pglite';

const MIGRATIONS = fileURLToPath(new URL('../supabase/migrations/', import.meta.url));
/** In the order in which they came: a database of an earlier version lacks only the last ones. */
const PLATFORM = ['platform.sql', 'passwords.sql'].map((name) =>
  fileURLToPath(new URL(name, import.meta.url)),
);

export type Database = {
  /** Asks as the platform itself, which may do everything. */
  readonly query: PGlite['query'];
  /** Asks as somebody, or as nobody who is signed in: the database's own rules decide then. */
  as<T>(userId: string | null, ask: (transaction: Transaction) => Promise<T>): Promise<T>;
  /** The same for several questions that belong together. */
  readonly together: PGlite['transaction'];
  readonly listen: PGlite['listen'];
  close(): Promise<void>;
};

/** Opens what the folder keeps, or an empty database in memory. */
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

/** Runs what this database doesn't know yet: the platform itself first, then our migrations. */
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
