import type { Row, RowSegment } from '../records';

/** The segment with other rows, which must be of its own kind: the types can't tie the two together. */
export function withRows<S extends RowSegment>(segment: S, rows: readonly Row[]): S {
  return rows === segment.items ? segment : ({ ...segment, items: rows } as S);
}
