import type { Database } from '@/platform/database/types';
import { parseJson } from './parseJson';

/** The values of a table by their keys; undefined where a text isn't JSON. */
export type StoredValues = Readonly<Record<string, unknown>>;

type Table = { readonly name: string; readonly key: string; readonly json: string };

const BLOCKS: Table = { name: 'blocks', key: 'id', json: 'json' };
const DAYS: Table = { name: 'days', key: 'day_key', json: 'ids' };
const PAGES: Table = { name: 'pages', key: 'id', json: 'json' };

export const readBlocks = (db: Database) => readValues(db, BLOCKS);
export const readDays = (db: Database) => readValues(db, DAYS);
export const readPages = (db: Database) => readValues(db, PAGES);

/**
 * Each row takes longer to hand over than to read, in the browser many times longer. So a table
 * comes as one text. Only where damage spoils that text do its rows come one by one, and the others
 * are still whole.
 */
async function readValues(db: Database, table: Table): Promise<StoredValues> {
  return (await readAtOnce(db, table).catch(() => null)) ?? readRowByRow(db, table);
}

/** Fails, or gives null, when the texts together aren't JSON with one value for each row. */
async function readAtOnce(db: Database, { name, key, json }: Table): Promise<StoredValues | null> {
  const [read] = await db.all<{ keys: string; texts: string }>(
    `SELECT json_group_array(${key}) AS keys,
      '[' || coalesce(group_concat(${json}), '') || ']' AS texts
    FROM ${name}`,
  );
  if (!read) return null;
  const keys: readonly string[] = JSON.parse(read.keys);
  const values: readonly unknown[] = JSON.parse(read.texts);
  if (keys.length !== values.length) return null;
  return Object.fromEntries(keys.map((key, index) => [key, values[index]]));
}

async function readRowByRow(db: Database, { name, key, json }: Table): Promise<StoredValues> {
  const rows = await db.all<{ key: string; json: string }>(
    `SELECT ${key} AS key, ${json} AS json FROM ${name}`,
  );
  return Object.fromEntries(rows.map((row) => [row.key, parseJson(row.json)]));
}
