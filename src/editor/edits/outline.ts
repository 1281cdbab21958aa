// Return and Backspace between the words of a list, as everybody knows them from writing: a line is
// cut in two, and put together again.

import { isListKind } from '@/model/kinds';
import type { EditOutcome } from '@/model/notes/editOutcome';
import { makeRow } from '@/model/notes/makeBlock';
import { type RowList, rowListAround } from '@/model/notes/rowLists';
import type { Row, Segment } from '@/model/records';
import { applyVisibleEdit } from '@/model/text/inlineEdits';
import { visibleText } from '@/model/text/inlineMarks';
import type { TextSelection } from '@/state/useUI';

type Place = {
  readonly at: number;
  readonly list: RowList;
  readonly item: Row;
  readonly index: number;
};

function findItem(segments: readonly Segment[], segId: string, itemId: string): Place | null {
  const at = segments.findIndex((segment) => segment.id === segId);
  const segment = segments[at];
  const list = segment && rowListAround(segment, itemId);
  if (!list || !isListKind(list.kind)) return null;
  const index = list.rows.findIndex(({ id }) => id === itemId);
  const item = list.rows[index];
  return item ? { at, list, item, index } : null;
}

/** Return within an item's text; null at its end, where it starts the next item. */
export function splitItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
  { start, end }: TextSelection,
): EditOutcome | null {
  const place = findItem(segments, segId, itemId);
  if (!place) return null;
  const { at, list, item, index } = place;
  const words = visibleText(item.text);
  if (start >= words.length) return null;

  const rest = applyVisibleEdit(item.text, words.slice(end));
  // At the start of its text an item moves down whole, with its tick.
  const [first, second]: [Row, Row] =
    start === 0
      ? [makeRow(list.kind), { ...item, text: rest }]
      : [
          { ...item, text: applyVisibleEdit(item.text, words.slice(0, start)) },
          makeRow(list.kind, rest),
        ];
  return {
    segments: segments.with(at, list.put(list.rows.toSpliced(index, 1, first, second))),
    focus: list.keyOf(second),
    end: 0,
  };
}

/** Backspace at the start of an item puts its text behind that of the one before it. */
export function joinItem(
  segments: readonly Segment[],
  segId: string,
  itemId: string,
): EditOutcome | null {
  const place = findItem(segments, segId, itemId);
  const before = place?.list.rows[place.index - 1];
  if (!place || !before) return null;
  const { at, list, item, index } = place;
  const joined = { ...before, text: before.text + item.text };
  return {
    segments: segments.with(at, list.put(list.rows.toSpliced(index - 1, 2, joined))),
    focus: list.keyOf(before),
    end: before.text.length,
  };
}
