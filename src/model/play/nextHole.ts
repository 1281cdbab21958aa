/** Where the squiggle comes up next: never in the hole that it is in. -1 stands for none. */
export function nextHole(current: number, holes = 9, rand: () => number = Math.random): number {
  const hole = Math.floor(rand() * holes) % holes;
  if (hole !== current) return hole;
  return (hole + 1 + Math.floor(rand() * (holes - 1))) % holes;
}
