// What ticking, typing in rows and the keys at the edges of a field do to a note.

import { isListSegment, isRowSegment } from '@/model/kinds';
import { moveWithin } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import * as rules from '@/model/notes/editing';
import type { EditOutcome } from '@/model/notes/editOutcome';
import { firstContentKey, focusKeys } from '@/model/notes/focusKeys';
import * as removal from '@/model/notes/removeSegment';
import { rowListAround } from '@/model/notes/rowLists';
import { ticksIn } from '@/model/notes/tickItems';
import { takeTypedMark } from '@/model/notes/typedMark';
import * as below from '@/model/notes/writeBelow';
import { own } from '@/model/own';
import type { LinkSegment, Row, Segment, SumRow, TimelineRow } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import { useNotes } from '@/state/useNotes';
import { type TextSelection, useUI } from '@/state/useUI';
import type { StepKind } from './history';
import { joinItem, splitItem } from './outline';
import { pasteLines } from './pasteLines';
import { markRowTyped, settleRow, withTyped } from './typedRows';
import { segmentsOf, writeSegment, writeSegments, writeTick } from './writeNote';

/** Changes the rows of a row segment; any other segment is left alone. */
function writeRows(
  blockId: string,
  segId: string,
  change: (rows: readonly Row[], kind: Segment['type']) => readonly Row[],
  how?: StepKind,
): void {
  const changeRows = (segment: Segment) =>
    isRowSegment(segment) ? withRows(segment, change(segment.items, segment.type)) : segment;
  writeSegment(blockId, segId, changeRows, how);
}

const changeOne = (rows: readonly Row[], rowId: string, change: (row: Row) => Row) =>
  mapChanged(rows, (row) => (row.id === rowId ? change(row) : row));

/** Ticks a checklist item, or takes the tick away. It needs no open note. */
export function toggleItem(blockId: string, itemId: string): void {
  const block = own(useNotes.getState().data.blocks, blockId);
  const tick = block && ticksIn(block).find((each) => each.itemId === itemId);
  if (tick) writeTick({ ...tick, done: !tick.done });
}

/** Typing in a row, also as on paper, with a dash or a box in front. Lines pasted into it become rows. */
export function changeItem(blockId: string, segId: string, rowId: string, text: string): void {
  const segments = segmentsOf(blockId);
  const list = segments.find((segment) => segment.id === segId);
  const marked = list && isListSegment(list) && takeTypedMark(list, rowId, text);
  if (marked) {
    useUI.getState().markEdited(segId);
    writeSegment(blockId, segId, () => marked, 'typed');
  } else if (text.includes('\n')) {
    // The field tells where the caret has gone only after what it did to the text.
    const { markEdited, selection } = useUI.getState();
    markEdited(segId);
    applyOutcome(blockId, pasteLines(segments, segId, rowId, text, selection.end));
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
  const changeIn = (segment: Segment) => {
    const list = rowListAround(segment, rowId);
    return list ? list.put(changeOne(list.rows, rowId, (row) => withTyped(row, patch))) : segment;
  };
  writeSegment(blockId, segId, changeIn, 'typed');
  markRowTyped(blockId, segId, rowId);
}

export function stepTally(blockId: string, segId: string, rowId: string, step: 1 | -1): void {
  writeRows(blockId, segId, (rows) =>
    changeOne(rows, rowId, (row) =>
      'count' in row ? { ...row, count: Math.max(0, row.count + step) } : row,
    ),
  );
}

/** A new address forgets the title and the picture that belonged to the old one. */
export function changeLink(blockId: string, segId: string, url: string): void {
  useUI.getState().markEdited(segId);
  const link: LinkSegment = { id: segId, type: 'link', url };
  const isNew = (segment: Segment) => segment.type === 'link' && segment.url !== url;
  writeSegment(blockId, segId, (segment) => (isNew(segment) ? link : segment), 'typed');
}

export function moveItem(blockId: string, segId: string, from: number, to: number): void {
  writeRows(blockId, segId, (rows) => moveWithin(rows, from, to));
  // In the browser a field that changes its place loses the focus.
  const { focusedKey, selection, requestFocus } = useUI.getState();
  if (focusedKey) requestFocus(focusedKey, selection, true);
}

/** The writer goes on beside it. In the place of a note's only segment there is a text to write in. */
export function removeSegment(blockId: string, segId: string): void {
  applyOutcome(blockId, removal.removeSegment(segmentsOf(blockId), segId));
}

/** Goes on in a text below a segment. */
export function writeBelow(blockId: string, segId: string): void {
  applyOutcome(blockId, below.writeBelow(segmentsOf(blockId), segId));
}

/**
 * Typing in a segment, or drawing in it. A change is dropped when it comes too late: for a segment that
 * is gone, or has become one of another kind.
 */
export function changeSegment<S extends Segment>(
  blockId: string,
  { id, type }: S,
  change: (segment: S) => S,
  how?: StepKind,
): void {
  useUI.getState().markEdited(id);
  const changeIn = (now: Segment) => (now.type === type ? change(now as S) : now);
  writeSegment(blockId, id, changeIn, how);
}

/** Return starts the next row, or cuts the one it is pressed in; in an empty row it leaves the list. */
export function returnInItem(
  blockId: string,
  segId: string,
  rowId: string,
  selection?: TextSelection,
): void {
  const split = selection && splitItem(segmentsOf(blockId), segId, rowId, selection);
  if (!split) settleRow();
  applyOutcome(blockId, split || rules.returnInRow(segmentsOf(blockId), segId, rowId, Date.now()));
}

/**
 * Return in one of two columns goes on to the other. Whoever typed both into this one, as '16:00 gym',
 * goes on to the next row.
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
  applyOutcome(blockId, joinItem(segmentsOf(blockId), segId, rowId));
}

export function backspaceEmptyItem(blockId: string, segId: string, rowId: string): void {
  applyOutcome(blockId, rules.backspaceEmptyRow(segmentsOf(blockId), segId, rowId));
}

export function backspaceEmptyText(blockId: string, segId: string): void {
  applyOutcome(blockId, removal.backspaceEmptyText(segmentsOf(blockId), segId));
}

/** Writes what a rule made of the note, and moves the keyboard where it says. */
export function applyOutcome(blockId: string, outcome: EditOutcome | null): void {
  if (!outcome) return;
  writeSegments(blockId, () => outcome.segments);
  // A place or a photo can't be typed in. The title always can, and nobody is thrown out of the note.
  const { focus, end, from = end } = outcome;
  const caret = end === undefined || from === undefined ? undefined : { start: from, end };
  useUI.getState().requestFocus(focus ?? focusKeys.title(blockId), caret);
}

/** Puts the keyboard into the note's first field under the title. */
export function focusFirstContent(blockId: string): void {
  const key = firstContentKey(segmentsOf(blockId));
  if (key) useUI.getState().requestFocus(key);
}
