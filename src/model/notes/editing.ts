// What Return and Backspace do in a row, and what is left of a note once editing
// ends. The editor writes the segments and moves the keyboard.

import { COLUMN_TITLES, isRowSegment } from '@/model/kinds';
import { insertAt } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import type { Block, ColumnsSegment, Millis, Row, Segment } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import type { EditOutcome } from './editOutcome';
import { rowIsEmpty, segmentIsEmpty } from './emptiness';
import { focusKeys } from './focusKeys';
import { makeRow, makeTextSegment } from './makeBlock';
import { removeAt } from './removeSegment';
import { type RowList, rowListAround, sideOf } from './rowLists';
import { writeBelow } from './writeBelow';

type Place = {
  readonly at: number;
  readonly segment: Segment;
  readonly list: RowList;
  readonly row: Row;
};

function findRow(segments: readonly Segment[], segId: string, rowId: string): Place | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  const segment = segments[at];
  const list = segment && rowListAround(segment, rowId);
  const row = list?.rows.find((item) => item.id === rowId);
  return segment && list && row ? { at, segment, list, row } : null;
}

const withoutRow = ({ list, row }: Place) => list.put(list.rows.filter((other) => other !== row));

/** What the right column is called from the start makes room for a name of its own. */
const titleToType = ({ right: { title } }: ColumnsSegment) => ({
  from: title === COLUMN_TITLES.right ? 0 : title.length,
  end: title.length,
});

/** Return starts the next row; in an empty row it leaves the list for a text under it. */
export function returnInRow(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
  now: Millis,
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  if (!place) return null;
  const { at, segment, list, row } = place;

  if (rowIsEmpty(row)) {
    if (segment.type === 'columns') {
      // The left column leads to the right one, and an empty item stays for whoever comes back.
      return sideOf(segment, itemId) === 'left'
        ? { segments, focus: focusKeys.columnTitle(segId, 'right'), ...titleToType(segment) }
        : writeBelow(segments, segId);
    }
    const text = makeTextSegment();
    const left = list.rows.length > 1 ? [withoutRow(place)] : [];
    return {
      segments: segments.toSpliced(at, 1, ...left, text),
      focus: focusKeys.seg(text.id),
    };
  }
  const next = makeRow(list.kind, '', now);
  const longer = list.put(insertAt(list.rows, [next], list.rows.indexOf(row) + 1));
  return {
    segments: segments.with(at, longer),
    focus: list.kind === 'timeline' ? focusKeys.label(next.id) : list.keyOf(next),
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
  const { at, segment, list, row } = place;
  if ('label' in row && row.label) {
    return { segments, focus: focusKeys.label(row.id), end: row.label.length };
  }
  if (!rowIsEmpty(row)) return null;
  const { rows } = list;
  const inColumn = segment.type === 'columns';
  const neighbour = rows[rows.indexOf(row) - 1] ?? (inColumn ? rows[1] : undefined);
  if (neighbour) {
    return {
      segments: segments.with(at, withoutRow(place)),
      focus: list.keyOf(neighbour),
      end: neighbour.text.length,
    };
  }
  return rows.length > 1 || inColumn ? null : removeAt(segments, at);
}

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
