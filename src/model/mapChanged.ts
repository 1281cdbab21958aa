/**
 * The list with each record changed, or the list itself when every record came back as it was.
 *
 *     mapChanged(segments, (segment) => (segment.id === id ? change(segment) : segment))
 */
export function mapChanged<T>(
  list: readonly T[],
  change: (record: T, index: number) => T,
): readonly T[] {
  const changed = list.map(change);
  return changed.some((record, index) => record !== list[index]) ? changed : list;
}
