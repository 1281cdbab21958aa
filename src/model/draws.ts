import { fnv1a } from './text/hashOf';

/** A source of random numbers from 0 up to 1, like `Math.random`. */
export type Draw = () => number;

/** The entry of a list for a random number from 0 up to 1. */
export const drawFrom = <T>(list: readonly T[], roll: number) =>
  list[Math.floor(list.length * roll)] as T;

/** The list in another order. */
export function shuffled<T>(list: readonly T[], draw: Draw): T[] {
  const result = [...list];
  for (let last = result.length - 1; last > 0; last -= 1) {
    const other = Math.floor((last + 1) * draw());
    [result[last], result[other]] = [result[other] as T, result[last] as T];
  }
  return result;
}

// Seeded generators: from one seed they draw the same numbers on every device, at any time.

/** The Park–Miller generator. Its products are exact in any JavaScript. */
export function parkMiller(seed: number): Draw {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}

/** The mulberry32 generator, which starts from any words. */
export function drawsOf(words: string): Draw {
  let state = fnv1a(words);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
