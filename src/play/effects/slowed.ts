/** Cubic ease-out: fast at first, as sparks are. */
export const slowed = (progress: number): number => 1 - (1 - progress) ** 3;
