import type { Draw } from '@/model/draws';

/** Draws these in turn, and no more than these. */
export function draws(...rolls: number[]): Draw {
  return () => {
    const roll = rolls.shift();
    if (roll === undefined) throw new Error('Drawn once too often');
    return roll;
  };
}
