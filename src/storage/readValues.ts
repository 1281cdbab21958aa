import { isText } from '@/model/exchange/checkRecords';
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
 * Each row takes longer to hand over than to read: it comes from another thread in the browser, and
 * from another language on a phone. So a table comes as one text. Only where damage spoils that text
 * do its rows come one by one, and the others are still whole.
 */
async function readValues(db: Database, table: Table): Promise<StoredValues> {
  return (await readAtOnce(db, table).catch(() => null)) ?? readRowByRow(db, table);
}

/** Fails, or gives null, when the texts together aren't JSON with one value for each row. */
async function readAtOnce(db: Database, { name, key, json }: Table): Promise<StoredValues | null> {
  const [read] = await db.all<{ rows: number; keys: string | null; texts: string | null }>(
    `SELECT count(*) AS rows, group_concat(${key}) AS keys, group_concat(${json}) AS texts FROM ${name}`,
  );
  if (!read) return null;
  const values: readonly unknown[] = JSON.parse(`[${read.texts ?? ''}]`);
  const keys = read.rows === 0 ? [] : String(read.keys).split(',');
  if (keys.length !== read.rows || values.length !== read.rows) return null;
  return byKey(keys, values);
}

async function readRowByRow(db: Database, { name, key, json }: Table): Promise<StoredValues> {
  const rows = await db.all<{ key: string; json: unknown }>(
    `SELECT ${key} AS key, ${json} AS json FROM ${name}`,
  );
  return byKey(
    rows.map((row) => row.key),
    rows.map((row) => (isText(row.json) ? parseJson(row.json) : undefined)),
  );
}

function byKey(keys: readonly string[], values: readonly unknown[]): StoredValues {
  const entries: Record<string, unknown> = {};
  for (let index = 0; index < keys.length; index += 1) {
    const key = keys[index] as string;
    // No record has this id, and the map would take the value for its prototype.
    if (key !== '__proto__') entries[key] = values[index];
  }
  return entries;
}
