import { isRowSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import type { Block, Row, Segment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { rowIsEmpty, segmentIsEmpty } from './emptiness';

/**
 * The note without its empty rows and segments. A note's only segment stays, and so does one row in a
 * list of empty ones. An empty segment that isn't a text, such as a starter's list, goes only if it was
 * edited: until then it waits to be filled in.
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
