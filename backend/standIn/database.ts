import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { PGlite, type Transaction } from '@electric-sql/pglite';

const MIGRATIONS = fileURLToPath(new URL('../supabase/migrations/', import.meta.url));
const PLATFORM = fileURLToPath(new URL('platform.sql', import.meta.url));

export type Database = {
  /** Asks as the platform itself, which may do everything. */
  readonly query: PGlite['query'];
  /** Asks as somebody, or as nobody who is signed in: the database's own rules decide then. */
  as<T>(userId: string | null, ask: (transaction: Transaction) => Promise<T>): Promise<T>;
  readonly listen: PGlite['listen'];
  close(): Promise<void>;
};

/** Opens what the folder keeps, or an empty database in memory. */
export async function openDatabase(folder?: string): Promise<Database> {
  const database = await PGlite.create(folder);
  const { rows } = await database.query("select 1 from pg_namespace where nspname = 'stand_in'");
  if (rows.length === 0) {
    const migrations = readdirSync(MIGRATIONS).sort();
    for (const file of [PLATFORM, ...migrations.map((name) => MIGRATIONS + name)]) {
      await database.exec(readFileSync(file, 'utf8'));
    }
  }
  return {
    query: database.query.bind(database),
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
