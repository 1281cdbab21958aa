/**
 * Makes a selector return the very list it returned last, as long as the items are the same: a view
 * that compares by identity isn't drawn again for a list that was only computed again.
 */
export function stableList<A extends readonly unknown[], T>(
  select: (...args: A) => readonly T[],
): (...args: A) => readonly T[] {
  let last: readonly T[] = [];
  return (...args) => {
    const list = select(...args);
    const isSame = list.length === last.length && list.every((item, index) => item === last[index]);
    if (!isSame) last = list;
    return last;
  };
}
