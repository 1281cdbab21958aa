import type { Database } from '@/platform/database/types';

/** More than the longest file name of a photo. */
const BYTES_BEFORE = 100;

/** Passes every value that contains these letters to `take`, from any table and column. */
export async function findTexts(
  db: Database,
  letters: string,
  take: (text: string) => void,
): Promise<void> {
  const columns = await db.all<{ readonly table: string; readonly column: string }>(
    `SELECT t.name AS "table", c.name AS "column"
     FROM sqlite_schema t, pragma_table_info(t.name) c WHERE t.type = 'table'`,
  );
  for (const { table, column } of columns) {
    const sql = `SELECT "${column}" AS text FROM "${table}" WHERE instr("${column}", '${letters}')`;
    await db.each<{ readonly text: string }>(sql, ({ text }) => take(String(text)));
  }
}

/** Passes each occurrence of these letters to `take`, with the text before it. For files that SQLite can't read. */
export function findInBytes(
  bytes: Uint8Array,
  letters: string,
  take: (text: string) => void,
): void {
  const textAt = (from: number, to: number) => String.fromCharCode(...bytes.subarray(from, to));
  const first = letters.charCodeAt(0);
  for (let at = bytes.indexOf(first); at >= 0; at = bytes.indexOf(first, at + 1)) {
    const end = at + letters.length;
    if (textAt(at, end) === letters) take(textAt(Math.max(0, at - BYTES_BEFORE), end));
  }
}
