// What ticking, typing and the keys at the edges of a field do to the rows of a note.

import { isListSegment, isRowSegment } from '@/model/kinds';
import { moveWithin } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import { ticksIn } from '@/model/notes/tickItems';
import type { Row, Segment, SumRow, TimelineRow } from '@/model/records';
import * as rules from '@/model/rows/rowKeys';
import { rowListAround } from '@/model/rows/rowLists';
import { withRows } from '@/model/rows/segmentRows';
import { takeTypedMark } from '@/model/rows/typedMark';
import type { TextSelection } from '@/model/text/inlineEdits';
import { useUI } from '@/state/useUI';
import { applyOutcome } from './applyOutcome';
import { noteFirstWords } from './firstWords';
import { noteOf } from './noteOf';
import { pasteLines } from './pasteLines';
import { findRow, markRowTyped, settleRow, withTyped } from './typedRows';
import { markTimeTyped } from './typedTimes';
import { segmentsOf, withTypedDays, writeSegment, writeTick, writeTyped } from './writeNote';

/** Changes the rows of a row segment; any other segment is left alone. */
function writeRows(
  blockId: string,
  segId: string,
  change: (rows: readonly Row[]) => readonly Row[],
): void {
  writeSegment(blockId, segId, (segment) =>
    isRowSegment(segment) ? withRows(segment, change(segment.items)) : segment,
  );
}

const changeOne = (rows: readonly Row[], rowId: string, change: (row: Row) => Row) =>
  mapChanged(rows, (row) => (row.id === rowId ? change(row) : row));

/** Ticks a checklist item, or takes the tick away. It needs no open note. */
export function toggleItem(blockId: string, itemId: string): void {
  const block = noteOf(blockId);
  const tick = block && ticksIn(block).find((each) => each.itemId === itemId);
  if (tick) writeTick({ ...tick, done: !tick.done });
}

/**
 * Writes what was typed in a row. A dash or a box typed in front counts as on paper, and is
 * removed. Pasted lines become rows.
 */
export function changeItem(blockId: string, segId: string, rowId: string, text: string): void {
  const segments = segmentsOf(blockId);
  const list = segments.find((segment) => segment.id === segId);
  const marked = list && isListSegment(list) && takeTypedMark(list, rowId, text);
  if (marked) {
    useUI.getState().markEdited(segId);
    writeSegment(blockId, segId, () => marked, 'typed');
  } else if (text.includes('\n')) {
    // The field reports the caret only after the text, so this still is the selection from before
    // pasting.
    const { markEdited, selection } = useUI.getState();
    markEdited(segId);
    const pasted = pasteLines(segments, segId, rowId, text, selection.end);
    pasted?.split.forEach(markTimeTyped);
    const type = (typed: Segment, at: number) =>
      withTypedDays(blockId, segments[at] ?? typed, typed);
    applyOutcome(blockId, pasted && { ...pasted, segments: mapChanged(pasted.segments, type) });
  } else {
    changeRow(blockId, segId, rowId, { text });
  }
}

/** What can be typed into a row. */
type RowPatch = Partial<Pick<Row, 'text'> & Pick<TimelineRow, 'label'> & Pick<SumRow, 'amount'>> & {
  readonly time?: string;
};

export function changeRow(blockId: string, segId: string, rowId: string, patch: RowPatch): void {
  useUI.getState().markEdited(segId);
  const row = findRow(blockId, segId, rowId);
  const begun = row && patch.text !== undefined ? noteFirstWords(row, patch.text) : {};
  const isTime = patch.label !== undefined || patch.time !== undefined;
  const changeIn = (segment: Segment) => {
    // This belongs to the recorded change. If it were done before, Undo would leave the time marked as typed.
    if (isTime) markTimeTyped(rowId);
    const list = rowListAround(segment, rowId);
    return list
      ? list.put(changeOne(list.rows, rowId, (each) => withTyped(each, { ...patch, ...begun })))
      : segment;
  };
  writeTyped(blockId, segId, changeIn, 'typed');
  markRowTyped(blockId, segId, rowId);
}

export function stepTally(blockId: string, segId: string, rowId: string, step: 1 | -1): void {
  writeRows(blockId, segId, (rows) =>
    changeOne(rows, rowId, (row) =>
      'count' in row ? { ...row, count: Math.max(0, row.count + step) } : row,
    ),
  );
}

/** Moves a row. Returns false when there is no row at `to`. */
export function moveItem(blockId: string, segId: string, from: number, to: number): boolean {
  let isMoved = false;
  writeRows(blockId, segId, (rows) => {
    const moved = moveWithin(rows, from, to);
    isMoved = moved !== rows;
    return moved;
  });
  // In the browser a field that changes its place loses the focus.
  const { focusedKey, selection, requestFocus } = useUI.getState();
  if (focusedKey) requestFocus(focusedKey, selection, true);
  return isMoved;
}

/** Return starts the next row, or cuts the one it is pressed in; in an empty row it leaves the list. */
export function returnInItem(
  blockId: string,
  segId: string,
  rowId: string,
  selection?: TextSelection,
): void {
  const split = selection && rules.splitItem(segmentsOf(blockId), segId, rowId, selection);
  // After a time alone, the user goes on in this row with what happens then.
  if (!split && settleRow() && isOnlyTime(findRow(blockId, segId, rowId))) return;
  applyOutcome(blockId, split || rules.returnInRow(segmentsOf(blockId), segId, rowId, Date.now()));
}

const isOnlyTime = (row: Row | undefined) =>
  row !== undefined && ('label' in row || 'time' in row) && row.text === '';

/**
 * Return in one of two columns goes on to the other. When both were typed into this one, as '16:00
 * gym', it goes on to the next row.
 */
export function returnInColumn(
  blockId: string,
  segId: string,
  rowId: string,
  goToOther: () => void,
): void {
  if (settleRow()) returnInItem(blockId, segId, rowId);
  else goToOther();
}

/** Backspace at the start of an item's words puts them behind those of the item before it. */
export function backspaceAtStart(blockId: string, segId: string, rowId: string): void {
  applyOutcome(blockId, rules.joinItem(segmentsOf(blockId), segId, rowId));
}

export function backspaceEmptyItem(blockId: string, segId: string, rowId: string): void {
  applyOutcome(blockId, rules.backspaceEmptyRow(segmentsOf(blockId), segId, rowId));
}
