import { isText } from '@/model/exchange/checkValues';
import { parseJson } from '@/model/exchange/parseJson';
import type { Database } from '@/platform/database/types';

/** The parsed values of a table by their keys; undefined where a text isn't JSON. */
export type StoredValues = Readonly<Record<string, unknown>>;

type Table = { readonly name: string; readonly key: string; readonly json: string };

const BLOCKS: Table = { name: 'blocks', key: 'id', json: 'json' };
const DAYS: Table = { name: 'days', key: 'day_key', json: 'ids' };
const PAGES: Table = { name: 'pages', key: 'id', json: 'json' };

export const readBlocks = (db: Database) => readValues(db, BLOCKS);
export const readDays = (db: Database) => readValues(db, DAYS);
export const readPages = (db: Database) => readValues(db, PAGES);

/**
 * Reads a table. A row takes longer to transfer than to read: in the browser it comes from another thread,
 * on a phone from native code. So hundreds of rows are transferred as one text. Only if damage spoils such a
 * text is the table read row by row, to get all rows that are still whole.
 */
async function readValues(db: Database, table: Table): Promise<StoredValues> {
  return (await readInParts(db, table).catch(() => null)) ?? readRowByRow(db, table);
}

/** A whole table in one text would be slower again, as it needs newly allocated memory. */
const ROWS_TOGETHER = 500;

/**
 * Selects each part of a table as one JSON text: an array of its keys and one of its values. In a damaged
 * table the next part may begin before the last one. The query stops there, or it would never end.
 */
const readParts = ({ name, key, json }: Table) => `
  WITH RECURSIVE part (after, until) AS (
    SELECT NULL, min(rowid) - 1 FROM ${name}
    UNION ALL
    SELECT until, (SELECT max(rowid) FROM (
      SELECT rowid FROM ${name} WHERE rowid > until ORDER BY rowid LIMIT ${ROWS_TOGETHER}
    )) FROM part WHERE until > coalesce(after, until - 1)
  )
  SELECT (
    SELECT '[["' || group_concat(${key}, '","') || '"],[' || group_concat(${json}) || ']]'
    FROM ${name} WHERE rowid > after AND rowid <= until
  ) AS text FROM part WHERE after < until`;

type Part = readonly [keys: readonly string[], values: readonly unknown[]];

/** Fails, or gives null, when rows are missing or their texts aren't JSON with one value for each. */
async function readInParts(db: Database, table: Table): Promise<StoredValues | null> {
  const entries: Record<string, unknown> = {};
  let found = 0;
  const add = ({ text }: { text: string }) => {
    const [keys, values]: Part = JSON.parse(text);
    if (values.length === keys.length) found += keys.length;
    addEntries(entries, keys, values);
  };
  const [[all]] = await Promise.all([
    db.all<{ rows: number }>(`SELECT count(*) AS rows FROM ${table.name}`),
    db.each(readParts(table), add),
  ]);
  // Damage can empty a row, or hide it from queries for a part of the table.
  return found === all?.rows ? entries : null;
}

async function readRowByRow(db: Database, { name, key, json }: Table): Promise<StoredValues> {
  const rows = await db.all<{ key: string; json: unknown }>(
    `SELECT ${key} AS key, ${json} AS json FROM ${name}`,
  );
  const entries: Record<string, unknown> = {};
  addEntries(
    entries,
    rows.map((row) => row.key),
    rows.map((row) => (isText(row.json) ? parseJson(row.json) : undefined)),
  );
  return entries;
}

/**
 * Reads as much of a damaged table as possible. Its index still has the keys of rows whose own part of the
 * file is lost. Their values are undefined.
 */
export async function rescueValues(db: Database, name: 'blocks' | 'pages'): Promise<StoredValues> {
  const entries: Record<string, unknown> = {};
  const known = await db.all<{ row: number; key: string }>(
    `SELECT rowid AS row, id AS key FROM ${name}`,
  );
  for (const { row, key } of known) {
    const sql = `SELECT json FROM ${name} WHERE rowid = ?`;
    const [found] = await db.all<{ json: unknown }>(sql, [row]).catch(() => []);
    addEntries(entries, [key], [isText(found?.json) ? parseJson(found.json) : undefined]);
  }
  return entries;
}

function addEntries(
  entries: Record<string, unknown>,
  keys: readonly string[],
  values: readonly unknown[],
): void {
  for (let index = 0; index < keys.length; index += 1) {
    const key = keys[index] as string;
    // No record has this id, and assigning it would set the object's prototype.
    if (key !== '__proto__') entries[key] = values[index];
  }
}
