import { useCallback } from 'react';
import type { Drag } from './types';

/** The elements of each list's rows, by their ids. */
const lists = new WeakMap<Drag, Map<string, HTMLElement>>();

export function useHeightOf(id: string, drag: Drag) {
  const ref = useCallback(
    (row: unknown) => {
      const rows = lists.get(drag) ?? new Map<string, HTMLElement>();
      lists.set(drag, rows);
      if (row) rows.set(id, row as HTMLElement);
      else rows.delete(id);
    },
    [id, drag],
  );
  return { ref };
}

/**
 * Measures all rows when one is lifted. If each reported its height, the browser would lay out the
 * list once per row.
 */
export function readHeights(drag: Drag): void {
  const rows = [...(lists.get(drag) ?? [])];
  drag.heights.set(Object.fromEntries(rows.map(([id, row]) => [id, row.offsetHeight])));
}
