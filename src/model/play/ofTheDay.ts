import { hashOf } from '@/model/text/hashOf';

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
