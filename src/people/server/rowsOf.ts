type Answer = PromiseLike<{ readonly data: unknown; readonly error: unknown }>;

/**
 * The rows with which a query was answered. Null when it failed, and when one of them isn't what was asked
 * for: whoever answers nonsense once is not to be believed about the rest.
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
