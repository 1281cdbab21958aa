type Answer = PromiseLike<{ readonly data: unknown; readonly error: unknown }>;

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
  return !error && Array.isArray(data) && data.every(isRow) ? data : null;
}
