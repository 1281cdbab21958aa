/** The same number for the same text, below 2^32. */
export function hashOf(text: string, seed = 0): number {
  let hash = seed;
  for (let at = 0; at < text.length; at += 1) hash = (hash * 31 + text.charCodeAt(at)) >>> 0;
  return hash;
}

/**
 * One of the list, always the same for the same key: what stays for a day needs nothing stored.
 *
 *     ofTheDay(FORTUNES, '2027-01-31')
 */
export const ofTheDay = <const L extends readonly [unknown, ...unknown[]]>(
  list: L,
  key: string,
  seed = 0,
): L[number] => list[hashOf(key, seed) % list.length] ?? list[0];
