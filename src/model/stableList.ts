/**
 * More than one, for views that use one selector for different days. If more views than that are on one screen, each with
 * arguments of its own, they re-render endlessly: let these use `useShallow` instead.
 */
const CACHED_LISTS = 8;

/**
 * Makes a selector return a list it returned before, as long as the items are the same: a view doesn't
 * re-render for a list that was only computed again.
 */
export function stableList<A extends readonly unknown[], T>(
  select: (...args: A) => readonly T[],
): (...args: A) => readonly T[] {
  let latest: readonly (readonly T[])[] = [];
  return (...args) => {
    const selected = select(...args);
    const list = latest.find((known) => isSameList(known, selected)) ?? selected;
    if (list !== latest[0]) {
      latest = [list, ...latest.filter((known) => known !== list)].slice(0, CACHED_LISTS);
    }
    return list;
  };
}

export const isSameList = <T>(a: readonly T[], b: readonly T[]) =>
  a.length === b.length && a.every((item, index) => item === b[index]);
