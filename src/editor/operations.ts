// What typing, ticking and the keys at the edges of a field do to the open note.

import * as rules from '@/model/editing';
import { firstContentKey } from '@/model/focusKeys';
import { isRowSegment } from '@/model/kinds';
import { moveWithin } from '@/model/lists';
import { mapChanged } from '@/model/mapChanged';
import { own } from '@/model/own';
import type { Row, Segment, TextSegment } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import { useNotes } from '@/model/store/useNotes';
import { useUI } from '@/ui/useUI';
import { writeSegment, writeSegments } from './writeNote';

const segmentsOf = (blockId: string): readonly Segment[] =>
  own(useNotes.getState().data.blocks, blockId)?.segments ?? [];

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

function writeRow(blockId: string, segId: string, rowId: string, change: (row: Row) => Row): void {
  writeRows(blockId, segId, (rows) =>
    mapChanged(rows, (row) => (row.id === rowId ? change(row) : row)),
  );
}

export function changeText(blockId: string, { id }: TextSegment, text: string): void {
  useUI.getState().markEdited(id);
  writeSegment(blockId, id, (segment) =>
    segment.type === 'text' && segment.text !== text ? { ...segment, text } : segment,
  );
}

export function toggleItem(blockId: string, segId: string, itemId: string): void {
  writeRow(blockId, segId, itemId, (row) => ('done' in row ? { ...row, done: !row.done } : row));
}

export function changeItem(blockId: string, segId: string, rowId: string, text: string): void {
  useUI.getState().markEdited(segId);
  writeRow(blockId, segId, rowId, (row) => (row.text === text ? row : { ...row, text }));
}

export function moveItem(blockId: string, segId: string, from: number, to: number): void {
  writeRows(blockId, segId, (rows) => moveWithin(rows, from, to));
}

export function returnInItem(blockId: string, segId: string, rowId: string): void {
  apply(blockId, rules.returnInRow(segmentsOf(blockId), segId, rowId));
}

export function backspaceEmptyItem(blockId: string, segId: string, rowId: string): void {
  apply(blockId, rules.backspaceEmptyRow(segmentsOf(blockId), segId, rowId));
}

export function backspaceEmptyText(blockId: string, segId: string): void {
  apply(blockId, rules.backspaceEmptyText(segmentsOf(blockId), segId));
}

function apply(blockId: string, outcome: rules.EditOutcome | null): void {
  if (!outcome) return;
  writeSegments(blockId, () => outcome.segments);
  const { focus, end } = outcome;
  if (focus) {
    useUI.getState().requestFocus(focus, end === undefined ? undefined : { start: end, end });
  }
}

/** Puts the keyboard into the note's first field under the title. */
export function focusFirstContent(blockId: string): void {
  const key = firstContentKey(segmentsOf(blockId));
  if (key) useUI.getState().requestFocus(key);
}
