/** No finger pulls a list further than this. */
const ROOM = 800;

/**
 * How far a list is pulled beyond its top when a finger has moved so far down from there. The further it
 * is, the harder it goes: `pullDistance(120)` is about 61, `pullDistance(300)` about 137.
 */
export function pullDistance(travel: number): number {
  'worklet';
  const given = 0.55 * Math.max(0, travel);
  return (given * ROOM) / (given + ROOM);
}
