// What typing and the keys do to the open note in a cell of one of its tables.

import type { Segment } from '@/model/records';
import * as rules from '@/model/rows/tables';
import { type Cell, changeCell } from '@/model/rows/tables';
import { useUI } from '@/state/useUI';
import { applyOutcome } from './applyOutcome';
import { segmentsOf, writeSegment } from './writeNote';

export function typeInCell(blockId: string, segId: string, cell: Cell, text: string): void {
  useUI.getState().markEdited(segId);
  const change = (segment: Segment) =>
    segment.type === 'table' ? changeCell(segment, cell, text) : segment;
  writeSegment(blockId, segId, change, 'typed');
}

export const addRow = (blockId: string, segId: string) =>
  applyOutcome(blockId, rules.addRow(segmentsOf(blockId), segId));

export const returnInCell = (blockId: string, segId: string, cell: Cell) =>
  applyOutcome(blockId, rules.returnInCell(segmentsOf(blockId), segId, cell));

export const backspaceInCell = (blockId: string, segId: string, cell: Cell) =>
  applyOutcome(blockId, rules.backspaceEmptyCell(segmentsOf(blockId), segId, cell));
