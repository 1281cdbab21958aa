const SHORTEST = 2;

/**
 * The recent searches with this one first.
 *
 *     rememberSearch(['milk run', 'eggs'], ' Milk  run') // ['Milk run', 'eggs']
 */
export function rememberSearch(recent: readonly string[], query: string, max = 6): string[] {
  const search = query.trim().replace(/\s+/g, ' ');
  if (search.length < SHORTEST) return [...recent];
  const isOther = (text: string) => text.toLowerCase() !== search.toLowerCase();
  return [search, ...recent.filter(isOther)].slice(0, max);
}
