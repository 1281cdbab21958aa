import { isRowSegment } from '@/model/kinds';
import type { ColumnsSegment, Row, RowKind, Segment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { focusKeys } from '../notes/focusKeys';

/** Rows that stand under each other and are written as one list. */
export type RowList = {
  readonly kind: RowKind;
  readonly rows: readonly Row[];
  /** The name of the field that holds the text of a row. */
  keyOf(row: Row): string;
  /** The segment with other rows in their place. */
  put(rows: readonly Row[]): Segment;
};

export const sideOf = ({ left }: ColumnsSegment, itemId: string) =>
  left.items.some(({ id }) => id === itemId) ? 'left' : 'right';

/** The list that a row stands in: a segment of rows as a whole, or one side of two columns. */
export function rowListAround(segment: Segment, rowId: string): RowList | null {
  if (isRowSegment(segment)) {
    return {
      kind: segment.type,
      rows: segment.items,
      keyOf: (row) => focusKeys.item(row.id),
      put: (rows) => withRows(segment, rows),
    };
  }
  if (segment.type !== 'columns') return null;
  const name = sideOf(segment, rowId);
  const side = segment[name];
  return {
    kind: 'bullets',
    rows: side.items,
    keyOf: (row) => focusKeys.columnItem(segment.id, row.id),
    put: (items) => (items === side.items ? segment : { ...segment, [name]: { ...side, items } }),
  };
}
