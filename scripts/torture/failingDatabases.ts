import type { Database, Databases } from '@/platform/database/types';

/** Which database call fails, counted from 1, and whether it fails after doing its work. */
export type Fault = { readonly call: number; readonly afterwards: boolean };

export const NO_FAULT: Fault = { call: Number.POSITIVE_INFINITY, afterwards: false };

/** Wraps databases so that one call fails. */
export function failingDatabases(databases: Databases, fault: Fault) {
  let calls = 0;
  const originals = new Map<Database, Database>();

  const guard =
    <A extends readonly unknown[], R>(work: (...args: A) => Promise<R>) =>
    async (...args: A): Promise<R> => {
      calls += 1;
      const fails = calls === fault.call;
      if (fails && !fault.afterwards) throw new Error('disk I/O error');
      const result = await work(...args);
      if (fails) throw new Error('disk I/O error');
      return result;
    };
  const guardDatabase = (db: Database): Database => {
    const guarded: Database = {
      exec: guard(db.exec),
      run: guard(db.run),
      all: guard(db.all) as Database['all'],
      each: guard(db.each) as Database['each'],
      close: guard(db.close),
    };
    originals.set(guarded, db);
    return guarded;
  };
  const opening = (open: Databases['open']) =>
    guard(async (name: string) => guardDatabase(await open(name)));

  return {
    databases: {
      open: opening(databases.open),
      openCopy: opening(databases.openCopy),
      backup: guard((from: Database, name: string) =>
        databases.backup(originals.get(from) ?? from, name),
      ),
      list: guard(databases.list),
      exists: guard(databases.exists),
      move: guard(databases.move),
      remove: guard(databases.remove),
      read: guard(databases.read),
    } satisfies Databases,
    wasHit: () => calls >= fault.call,
    /** Closes all databases, as the end of the process would. */
    async end() {
      for (const db of originals.values()) await db.close().catch(() => {});
    },
  };
}
