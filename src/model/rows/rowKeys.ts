// What Return and Backspace do in a row: they begin the next one or leave the list, and cut a row in two or
// put it together again. The editor writes the segments and moves the keyboard.

import { COLUMN_TITLES, isListKind } from '@/model/kinds';
import { insertAt } from '@/model/lists';
import type { ColumnsSegment, Millis, Row, Segment } from '@/model/records';
import { applyVisibleEdit, type TextSelection } from '@/model/text/inlineEdits';
import { visibleText, visibleToRaw } from '@/model/text/inlineMarks';
import type { EditOutcome } from '../notes/editOutcome';
import { rowIsEmpty } from '../notes/emptiness';
import { focusKeys } from '../notes/focusKeys';
import { makeRow, makeTextSegment } from '../notes/makeBlock';
import { removeAt } from '../notes/removeSegment';
import { writeBelow } from '../notes/writeBelow';
import { madeFrom, withNextText } from '../notes/writtenOn';
import { type RowList, rowListAround, sideOf } from './rowLists';

type Place = {
  readonly at: number;
  readonly segment: Segment;
  readonly list: RowList;
  readonly row: Row;
  readonly index: number;
};

function findRow(segments: readonly Segment[], segId: string, rowId: string): Place | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  const segment = segments[at];
  const list = segment && rowListAround(segment, rowId);
  const index = list?.rows.findIndex(({ id }) => id === rowId) ?? -1;
  const row = list?.rows[index];
  return segment && list && row ? { at, segment, list, row, index } : null;
}

const withoutRow = ({ list, row }: Place) => list.put(list.rows.filter((other) => other !== row));

/** Selects the right column's default title, so that typing replaces it. */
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
  const { at, segment, list, row, index } = place;

  if (rowIsEmpty(row)) {
    if (segment.type === 'columns') {
      // From the left column, go on in the right one. The empty item stays there for later.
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
  const longer = list.put(insertAt(list.rows, [next], index + 1));
  return {
    segments: segments.with(at, longer),
    focus: list.kind === 'timeline' ? focusKeys.label(next.id) : list.focusKey(next),
  };
}

/** Backspace in an empty row removes it and focuses the field before. A row with a count or an amount stays. */
export function backspaceEmptyRow(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  if (!place) return null;
  const { at, segment, list, row, index } = place;
  if ('label' in row && row.label) {
    return { segments, focus: focusKeys.label(row.id), end: row.label.length };
  }
  if (!rowIsEmpty(row)) return null;
  const { rows } = list;
  const inColumn = segment.type === 'columns';
  const neighbour = rows[index - 1] ?? (inColumn ? rows[1] : undefined);
  if (neighbour) {
    return {
      segments: segments.with(at, withoutRow(place)),
      focus: list.focusKey(neighbour),
      end: neighbour.text.length,
    };
  }
  return rows.length > 1 || inColumn ? null : removeAt(segments, at);
}

/**
 * Return within the words of a list, which cuts the item in two; null at their end, where it starts the next
 * one.
 */
export function splitItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
  { start, end }: TextSelection,
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  if (!place || !isListKind(place.list.kind)) return null;
  const { at, list, row, index } = place;
  const words = visibleText(row.text);
  if (start >= words.length) return null;

  const rest = applyVisibleEdit(row.text, words.slice(end));
  // At the start of its text an item moves down whole, with its tick.
  const [first, second]: [Row, Row] =
    start === 0
      ? [makeRow(list.kind), { ...row, text: rest }]
      : [
          { ...row, text: applyVisibleEdit(row.text, words.slice(0, start)) },
          madeFrom('writtenOn' in row ? row.writtenOn : undefined, makeRow(list.kind, rest)),
        ];
  return {
    segments: segments.with(at, list.put(list.rows.toSpliced(index, 1, first, second))),
    focus: list.focusKey(second),
    end: 0,
  };
}

/** Backspace at the start of an item puts its text behind that of the one before it. */
export function joinItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
): EditOutcome | null {
  const place = findRow(segments, segId, itemId);
  const before = place?.list.rows[place.index - 1];
  if (!place || !before || !isListKind(place.list.kind)) return null;
  const { at, list, row, index } = place;
  const joined = withNextText(before, row);
  return {
    segments: segments.with(at, list.put(list.rows.toSpliced(index - 1, 2, joined))),
    focus: list.focusKey(before),
    end: visibleToRaw(joined.text, visibleText(before.text).length),
  };
}
