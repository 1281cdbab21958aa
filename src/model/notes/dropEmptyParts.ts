import { isRowSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, Row, Segment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { rowIsEmpty, segmentIsEmpty } from './emptiness';

/**
 * The note without the rows and segments nothing was written in. A note's only segment stays, and so
 * does one row in a list of empty ones. What waits to be filled in, as the lists of a starter do, goes
 * only once it was edited.
 */
export function dropEmptyParts(block: Block, editedSegIds: readonly string[]): Block {
  const tidied = mapChanged(block.segments, dropEmptyRows);
  const waits = ({ type, id }: Segment) => type !== 'text' && !editedSegIds.includes(id);
  const left = tidied.filter((segment) => !segmentIsEmpty(segment) || waits(segment));
  const segments = tidied.length > 1 && left.length < tidied.length ? left : tidied;
  return segments === block.segments ? block : { ...block, segments };
}

function dropEmptyRows(segment: Segment): Segment {
  if (!isRowSegment(segment)) return segment;
  const rows: readonly Row[] = segment.items;
  const written = rows.filter((row) => !rowIsEmpty(row));
  const left = written.length > 0 ? written : rows.slice(0, 1);
  return left.length === rows.length ? segment : withRows(segment, left);
}
