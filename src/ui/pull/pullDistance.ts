/** The distance that a pull approaches but never reaches. */
const ROOM = 800;

/**
 * How far a list is pulled beyond its top when a finger has moved down by `travel`. The resistance grows:
 * `pullDistance(120)` is about 61, `pullDistance(300)` about 137.
 */
export function pullDistance(travel: number): number {
  'worklet';
  const given = 0.55 * Math.max(0, travel);
  return (given * ROOM) / (given + ROOM);
}
