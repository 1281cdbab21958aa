/**
 * What SQLite says of a damaged file. Damage also gives tables and columns other names, and makes a file
 * look as if nobody might write it.
 */
const DAMAGE = new RegExp(
  [
    'SQLITE_CORRUPT|SQLITE_NOTADB|file is not a database|disk image is malformed',
    'malformed database schema|unsupported file format|readonly database',
    'no such (?:table|column)|has no column named',
  ].join('|'),
  'i',
);
/** SQLite's numbers for a damaged file and a file that is no database: "error code 11", "code: 26". */
const DAMAGE_CODE = /\bcode:? ?(?:11|26)\b/i;

/** SQLite itself doesn't mind, but something in the database isn't as it was written. */
export class Damaged extends Error {
  override name = 'Damaged';
  readonly code = 'SQLITE_CORRUPT';
}

/** Whether the file is damaged, or opening it may succeed a moment later. */
export function classifyOpenError(error: unknown): 'corrupt' | 'transient' {
  const text =
    error instanceof Error
      ? `${error.message} ${(error as { code?: unknown }).code ?? ''}`
      : String(error);
  return DAMAGE.test(text) || DAMAGE_CODE.test(text) ? 'corrupt' : 'transient';
}
