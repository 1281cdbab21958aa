import { isWritten } from '@/model/text/isWritten';
import type { Row, RowSegment } from '../records';

/** The rows with words in them. */
export const writtenRows = <R extends { readonly text: string }>(rows: readonly R[]): R[] =>
  rows.filter(({ text }) => isWritten(text));

/** The segment with other rows, which must be of its own kind: the types can't tie the two together. */
export function withRows<S extends RowSegment>(segment: S, rows: readonly Row[]): S {
  return rows === segment.items ? segment : ({ ...segment, items: rows } as S);
}
