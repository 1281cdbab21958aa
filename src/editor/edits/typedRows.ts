// What was typed into the rows of the open note, and shows as typed until it is settled.

import { isSame } from '@/model/isSame';
import { isListSegment, isRowSegment } from '@/model/kinds';
import { mapChanged } from '@/model/mapChanged';
import { takeProposedTime } from '@/model/plans/proposedTime';
import type { Millis, Row, RowSegment } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { settleTypedItem } from '@/model/rows/typedItem';
import { settleTimelineRow, settleTypedRow, splitJoinedRow } from '@/smart/typedRow';
import { useNotes } from '@/state/useNotes';
import { markTimeTyped, setTypedTimes, timeTyped, typedTimes } from './typedTimes';
import { segmentsOf, writeSegment } from './writeNote';

export function settleTimes(blockId: string): void {
  useNotes.getState().settleTypedTimes(blockId, typedTimes(), Date.now());
  setTypedTimes(new Set());
}

type TypedRow = { readonly blockId: string; readonly segId: string; readonly row: Row };

/**
 * The row that was typed in last, as it was then. If it has changed since, as by Undo, it isn't
 * settled.
 */
let typedRow: TypedRow | null = null;

/** The row that was settled last: as it was typed, and what became of it. */
let lastSettled: { readonly typed: Row; readonly settled: Row; readonly at: Millis } | null = null;

/** For how long a phone's field that was left may report its old text once more. */
const LATE_MS = 600;

/**
 * The row with what its field reports. A late report of the text from before it was settled is
 * ignored.
 */
export function withTyped(row: Row, patch: object): Row {
  const last = lastSettled;
  const isLate =
    last?.typed.id === row.id &&
    performance.now() - last.at < LATE_MS &&
    isSame({ ...last.typed, ...patch }, last.typed);
  return isLate ? last.settled : { ...row, ...patch };
}

export function findRow(blockId: string, segId: string, rowId: string): Row | undefined {
  const segment = segmentsOf(blockId).find(({ id }) => id === segId);
  if (!segment || !isRowSegment(segment)) return undefined;
  return segment.items.find(({ id }) => id === rowId);
}

export function markRowTyped(blockId: string, segId: string, rowId: string): void {
  const row = findRow(blockId, segId, rowId);
  typedRow = row ? { blockId, segId, row } : null;
}

/**
 * Called when the user goes to another field. Settles the row they typed in, unless the field is in
 * that row.
 */
export function leaveRowFor(focusKey: string): void {
  if (typedRow && focusKey.split(':')[1] !== typedRow.row.id) settleRow();
}

/**
 * Puts what was typed into a row where it belongs: 'gelato 6,40' in a sum becomes a name and an
 * amount. True when something moved.
 */
export function settleRow(): boolean {
  if (!typedRow) return false;
  const { blockId, segId, row } = typedRow;
  typedRow = null;
  if (findRow(blockId, segId, row.id) !== row) return false;
  writeSegment(
    blockId,
    segId,
    (segment) => (isRowSegment(segment) ? settleIn(segment, row) : segment),
    'settled',
  );
  const settled = findRow(blockId, segId, row.id);
  if (!settled || settled === row) return false;
  lastSettled = { typed: row, settled, at: performance.now() };
  // With the same text, the new time is the proposed one that the user accepted. It is settled
  // already.
  if (timeOf(settled) !== timeOf(row) && settled.text !== row.text) markTimeTyped(row.id);
  return true;
}

const timeOf = (row: Row) => ('label' in row ? row.label : 'time' in row ? row.time : null);

function settleIn(segment: RowSegment, typed: Row): RowSegment {
  if (isListSegment(segment)) return settleTypedItem(segment, typed.id);
  if (segment.type === 'timeline') {
    const items = mapChanged(segment.items, (row) =>
      row === typed ? settleTimelineRow(segment.items, row) : row,
    );
    return withRows(segment, segment.items[0] === typed ? takeProposedTime(items) : items);
  }
  const joined = 'amount' in typed ? splitJoinedRow(typed) : null;
  if (segment.type === 'sum' && joined) {
    return withRows(
      segment,
      segment.items.flatMap((row) => (row === typed ? joined : row)),
    );
  }
  const isStamped = segment.type === 'log' && !timeTyped(typed.id);
  const rows: readonly Exclude<Row, { done?: boolean }>[] = segment.items;
  return withRows(
    segment,
    mapChanged(rows, (row) => (row === typed ? settleTypedRow(row, isStamped) : row)),
  );
}
