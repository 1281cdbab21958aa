import { isRowSegment } from '@/model/kinds';
import type { ColumnsSegment, Row, RowKind, Segment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { focusKeys } from '../notes/focusKeys';

/** One view of rows in a list segment and in a column, in which keys work alike. */
export type RowList = {
  readonly kind: RowKind;
  readonly rows: readonly Row[];
  /** The focus key of a row's text field. */
  focusKey(row: Row): string;
  /** The segment with these rows instead. */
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
      focusKey: (row) => focusKeys.item(row.id),
      put: (rows) => withRows(segment, rows),
    };
  }
  if (segment.type !== 'columns') return null;
  const name = sideOf(segment, rowId);
  const side = segment[name];
  return {
    kind: 'bullets',
    rows: side.items,
    focusKey: (row) => focusKeys.columnItem(segment.id, row.id),
    put: (items) => (items === side.items ? segment : { ...segment, [name]: { ...side, items } }),
  };
}
