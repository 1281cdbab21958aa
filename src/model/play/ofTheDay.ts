import { hashOf } from '@/model/text/hashOf';

/**
 * Picks an entry by a key, always the same one. With a day key it stays for the day, and needn't be stored.
 *
 *     ofTheDay(FORTUNES, '2027-01-31')
 */
export const ofTheDay = <const L extends readonly [unknown, ...unknown[]]>(
  list: L,
  key: string,
  seed = 0,
): L[number] => list[hashOf(key, seed) % list.length] ?? list[0];
