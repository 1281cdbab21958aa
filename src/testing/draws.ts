import type { Draw } from '@/model/draws';

/** A random source that returns these numbers in order, and then throws. */
export function draws(...rolls: number[]): Draw {
  return () => {
    const roll = rolls.shift();
    if (roll === undefined) throw new Error('Drawn once too often');
    return roll;
  };
}
