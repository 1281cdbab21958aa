// What Return and Backspace do in a row or an empty text, and what is left of a note once editing
// ends. The editor writes the segments and moves the keyboard.

import { isRowSegment } from '@/model/kinds';
import { insertAt } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import type { Block, Millis, Row, RowSegment, Segment } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import { rowIsEmpty, segmentIsEmpty } from './emptiness';
import { focusKeys } from './focusKeys';
import { makeRow, makeTextSegment } from './makeBlock';

export type EditOutcome = {
  readonly segments: readonly Segment[];
  /** The field that takes the keyboard next. */
  readonly focus: string | null;
  /** Where the caret goes in it. */
  readonly end?: number;
};

type Place = { readonly at: number; readonly segment: RowSegment; readonly row: Row };

function findRow(segments: readonly Segment[], segId: string, rowId: string): Place | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  const segment = segments[at];
  if (!segment || !isRowSegment(segment)) return null;
  const row = segment.items.find((item) => item.id === rowId);
  return row ? { at, segment, row } : null;
}

const withoutRow = (segment: RowSegment, row: Row) =>
  withRows(
    segment,
    (segment.items as readonly Row[]).filter((other) => other !== row),
  );

/** Return starts the next row; in an empty row it leaves the list for a text under it. */
export function returnInRow(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
  now: Millis = Date.now(),
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  if (!place) return null;
  const { at, segment, row } = place;
  const rows: readonly Row[] = segment.items;

  if (rowIsEmpty(row)) {
    const text = makeTextSegment();
    const left = rows.length > 1 ? [withoutRow(segment, row)] : [];
    return {
      segments: segments.toSpliced(at, 1, ...left, text),
      focus: focusKeys.seg(text.id),
    };
  }
  const next = makeRow(segment.type, '', now);
  const longer = withRows(segment, insertAt(rows, [next], rows.indexOf(row) + 1));
  return {
    segments: segments.with(at, longer),
    focus: segment.type === 'timeline' ? focusKeys.label(next.id) : focusKeys.item(next.id),
  };
}

/**
 * Backspace in the empty text of a row goes back one field, and removes the row it leaves. A row that
 * holds a count or an amount stays.
 */
export function backspaceEmptyRow(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  if (!place) return null;
  const { at, segment, row } = place;
  if ('label' in row && row.label) {
    return { segments, focus: focusKeys.label(row.id), end: row.label.length };
  }
  if (!rowIsEmpty(row)) return null;
  const rows: readonly Row[] = segment.items;
  const before = rows[rows.indexOf(row) - 1];
  if (before) return { segments: segments.with(at, withoutRow(segment, row)), ...endOfRow(before) };
  return rows.length > 1 ? null : removeSegment(segments, at);
}

export function backspaceEmptyText(
  segments: readonly Segment[],
  segId: string,
): EditOutcome | null {
  return removeSegment(
    segments,
    segments.findIndex((segment) => segment.id === segId),
  );
}

/** Removes a segment that isn't the note's only one, and goes to its neighbour. */
function removeSegment(segments: readonly Segment[], at: number): EditOutcome | null {
  const neighbour = segments[at === 0 ? 1 : at - 1];
  if (at < 0 || !neighbour) return null;
  return { segments: segments.toSpliced(at, 1), ...endOfSegment(neighbour) };
}

const endOfRow = (row: Row) => ({ focus: focusKeys.item(row.id), end: row.text.length });

function endOfSegment(segment: Segment): Pick<EditOutcome, 'focus' | 'end'> {
  if (segment.type === 'text') {
    return { focus: focusKeys.seg(segment.id), end: segment.text.length };
  }
  if (segment.type === 'link') return { focus: focusKeys.link(segment.id) };
  const lastRow = isRowSegment(segment) && segment.items.at(-1);
  return lastRow ? endOfRow(lastRow) : { focus: null };
}

/**
 * The note without the rows and segments nothing was written in. A note's only segment stays, and so
 * does one row in a list of empty ones.
 */
export function dropEmptyParts(block: Block): Block {
  const tidied = mapChanged(block.segments, dropEmptyRows);
  const written = tidied.filter((segment) => !segmentIsEmpty(segment));
  const segments = tidied.length > 1 && written.length < tidied.length ? written : tidied;
  return segments === block.segments ? block : { ...block, segments };
}

function dropEmptyRows(segment: Segment): Segment {
  if (!isRowSegment(segment)) return segment;
  const rows: readonly Row[] = segment.items;
  const written = rows.filter((row) => !rowIsEmpty(row));
  const left = written.length > 0 ? written : rows.slice(0, 1);
  return left.length === rows.length ? segment : withRows(segment, left);
}
