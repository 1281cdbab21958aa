/**
 * The shortest list it can find that still fails: it leaves out half of the steps, then smaller and smaller
 * pieces, as long as the rest fails without them.
 */
export async function shorten<T>(
  steps: readonly T[],
  fails: (steps: readonly T[]) => Promise<boolean>,
): Promise<readonly T[]> {
  let left = steps;
  for (let size = Math.ceil(left.length / 2); size > 0; size = size > 1 ? Math.ceil(size / 2) : 0) {
    for (let from = left.length - size; from > -size; from -= size) {
      const rest = left.toSpliced(Math.max(0, from), Math.min(size, from + size));
      if (await fails(rest)) left = rest;
    }
  }
  return left;
}
