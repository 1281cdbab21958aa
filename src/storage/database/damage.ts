/**
 * SQLite's messages about a damaged file. Damage can also change the names of tables and columns, and make a
 * file look as if it were read-only.
 */
const DAMAGE = new RegExp(
  [
    'SQLITE_CORRUPT|SQLITE_NOTADB|file is not a database|disk image is malformed',
    'malformed database schema|unsupported file format|readonly database',
    'no such (?:table|column)|has no column named',
  ].join('|'),
  'i',
);
/** SQLite's codes for a damaged file and a file that is no database: "error code 11", "code: 26". */
const DAMAGE_CODE = /\bcode:? ?(?:11|26)\b/i;

/** Thrown for damage that SQLite itself doesn't report, such as missing rows. */
export class Damaged extends Error {
  override name = 'Damaged';
  readonly code = 'SQLITE_CORRUPT';
}

/** Whether the file is damaged ("corrupt"), or opening it may succeed a moment later ("transient"). */
export function classifyOpenError(error: unknown): 'corrupt' | 'transient' {
  const text =
    error instanceof Error
      ? `${error.message} ${(error as { code?: unknown }).code ?? ''}`
      : String(error);
  return DAMAGE.test(text) || DAMAGE_CODE.test(text) ? 'corrupt' : 'transient';
}
