/**
 * Draws from a list by chance, and nothing a second time before the others had their turn:
 *
 *     const nextCheer = inTurns(['Yes!', 'Again!', 'Go!']);
 *     nextCheer(Math.random);
 */
export function inTurns<T>(list: readonly [T, ...T[]]): (random: () => number) => T {
  let left: readonly T[] = list;
  return (random) => {
    const drawn = left[Math.floor(random() * left.length)] ?? list[0];
    const others = left.filter((one) => one !== drawn);
    left = others.length > 0 ? others : list.filter((one) => one !== drawn);
    return drawn;
  };
}
