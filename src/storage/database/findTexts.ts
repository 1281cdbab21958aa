import type { Database } from '@/platform/database/types';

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
