import { isText } from '@/model/exchange/checkValues';

type Answer = PromiseLike<{ readonly data: unknown; readonly error: unknown }>;

/** Characters that reverse the text after them. In a person's name, they would reverse the application's own words, too. */
const DIRECTION_MARKS = /[\u202a-\u202e\u2066-\u2069]/g;

const withPlainTexts = <T>(row: T): T =>
  Object.fromEntries(
    Object.entries(row as object).map(([name, value]) => [
      name,
      isText(value) ? value.replace(DIRECTION_MARKS, '') : value,
    ]),
  ) as T;

/**
 * The rows of a query's response. Null if the query failed or if any row is invalid, because then the others can't be
 * trusted either.
 *
 *     const rows = await rowsOf(client.from('profiles').select('id,name'), isProfile);
 */
export async function rowsOf<T>(
  query: Answer,
  isRow: (row: unknown) => row is T,
): Promise<readonly T[] | null> {
  const { data, error } = await Promise.resolve(query).catch((error) => ({ data: null, error }));
  return !error && Array.isArray(data) && data.every(isRow) ? data.map(withPlainTexts) : null;
}
