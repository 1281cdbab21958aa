export type Roll = {
  readonly dice: readonly [number, number];
  readonly coin: 'Heads' | 'Tails';
};

/** Two dice and a coin. */
export function roll(rand: () => number = Math.random): Roll {
  const die = () => 1 + (Math.floor(rand() * 6) % 6);
  return { dice: [die(), die()], coin: rand() < 0.5 ? 'Heads' : 'Tails' };
}
