import { type Geode, hitsNeeded } from './geodes';

/** A geode with the taps it has taken. */
export type Dig = {
  readonly geode: Geode;
  /** The taps on the rock, or on each of the small rocks of a cluster. */
  readonly hits: readonly number[];
};

/** How hard the rock is, or each of the small ones. */
const hardnesses = ({ event, hardness }: Geode): readonly number[] =>
  event.kind === 'cluster' ? event.rocks.map((rock) => rock.hardness) : [hardness];

export const newDig = (geode: Geode): Dig => ({ geode, hits: hardnesses(geode).map(() => 0) });

/** Adds a tap on a rock. Returns the dig itself when that rock is open already. */
export function hitRock(dig: Dig, rock = 0): Dig {
  const { geode, hits } = dig;
  const taken = hits[rock] ?? 0;
  if (taken >= (hardnesses(geode)[rock] ?? 0)) return dig;
  return { geode, hits: hits.with(rock, taken + 1) };
}

export const hitsLeft = ({ geode, hits }: Dig): number =>
  hitsNeeded(geode) - hits.reduce((sum, taken) => sum + taken, 0);

export const isOpen = (dig: Dig): boolean => hitsLeft(dig) === 0;
