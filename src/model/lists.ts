/** The list with the items inserted at the index, or at its end without one. */
export function insertAt<T>(list: readonly T[], items: readonly T[], index = list.length): T[] {
  const at = Math.max(0, index);
  return [...list.slice(0, at), ...items, ...list.slice(at)];
}

/** The list with one item at another place, or the list itself when that moves nothing. */
export function moveWithin<T>(list: readonly T[], from: number, to: number): readonly T[] {
  const item = list[from];
  if (item === undefined || from === to || to < 0 || to >= list.length) return list;
  return insertAt(
    list.filter((_, index) => index !== from),
    [item],
    to,
  );
}

/** The items by what `keyOf` returns for them, in the order in which each key comes first. */
export function groupBy<K, T>(items: readonly T[], keyOf: (item: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}
