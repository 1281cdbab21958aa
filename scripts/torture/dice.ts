/** A random number generator that returns the same numbers for the same seed. */
export function dice(seed: number) {
  let state = seed + 0x9e3779b9;
  const random = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    random,
    below: (end: number) => Math.floor(random() * end),
    pick: <T>(list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)],
    /** Picks a value from a list with weights. A value with twice the weight is picked twice as often. */
    pickWeighted: <T>(list: readonly (readonly [value: T, weight: number])[]): T | undefined => {
      let left = random() * list.reduce((sum, [, weight]) => sum + weight, 0);
      const found = list.find(([, weight]) => {
        left -= weight;
        return left < 0;
      });
      return found?.[0];
    },
  };
}
export type Dice = ReturnType<typeof dice>;
