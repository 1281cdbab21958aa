import { beforeEach, expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import type { RowSegment, SumRow } from '@/model/records';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { beginEdit, finishEdit } from './editSession';
import { undoStep } from './history';
import { changeItem, changeRow, returnInColumn, returnInItem } from './rowEdits';
import { leaveRowFor } from './typedRows';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const FRESH_UI = useUI.getState();
const DAY = '2026-03-02';

beforeEach(() => {
  const sum: RowSegment = {
    id: 'sum',
    type: 'sum',
    items: [
      { id: 'a', text: 'pizza', amount: '12' },
      { id: 'b', text: '', amount: '' },
    ],
  };
  const plan: RowSegment = {
    id: 'plan',
    type: 'timeline',
    items: [{ id: 'c', label: '', text: '' }],
  };
  useNotes.setState({ ...START_STATE, data: noteData([aNote('note', { segments: [sum, plan] })]) });
  useUI.setState(FRESH_UI, true);
  beginEdit('note', DAY);
});

const planRows = () => {
  const segment = own(useNotes.getState().data.blocks, 'note')?.segments.at(-1);
  return segment?.type === 'timeline' ? segment.items : [];
};
const times = () => planRows().map(({ label }) => label);

const rowsOf = (place: number) => {
  const segment = own(useNotes.getState().data.blocks, 'note')?.segments[place] as RowSegment;
  return (segment.items as readonly SumRow[]).map(({ id: _, ...row }) => row);
};

it('splits a typed name and amount into their columns, and moves to the next row', () => {
  changeItem('note', 'sum', 'b', 'gelato 6,40');
  returnInColumn('note', 'sum', 'b', expect.unreachable);
  expect(rowsOf(0).slice(1)).toEqual([
    { text: 'gelato', amount: '6,40' },
    { text: '', amount: '' },
  ]);
  undoStep();
  undoStep();
  expect(rowsOf(0)[1]).toEqual({ text: '', amount: '' });
});

it('makes a row of what was typed behind an amount', () => {
  changeRow('note', 'sum', 'a', { amount: '12Taxi 6,40' });
  returnInItem('note', 'sum', 'a');
  expect(rowsOf(0)).toEqual([
    { text: 'pizza', amount: '12' },
    { text: 'Taxi', amount: '6,40' },
    { text: '', amount: '' },
    { text: '', amount: '' },
  ]);
});

it('stays in a row if only its time was typed', () => {
  changeItem('note', 'plan', 'c', '9:00');
  returnInItem('note', 'plan', 'c');
  expect(rowsOf(1)).toEqual([{ label: '9:00', text: '' }]);
  changeItem('note', 'plan', 'c', 'gym');
  returnInItem('note', 'plan', 'c');
  expect(rowsOf(1)).toEqual([
    { label: '9:00', text: 'gym' },
    { label: '', text: '' },
  ]);
});

it('keeps the suggested time of an empty timeline once the user types next to it', () => {
  changeItem('note', 'plan', 'c', 'Doors');
  leaveRowFor('label:c');
  expect(rowsOf(1)).toEqual([{ label: '', text: 'Doors' }]);
  returnInItem('note', 'plan', 'c');
  expect(rowsOf(1)).toEqual([
    { label: '14:00', text: 'Doors' },
    { label: '', text: '' },
  ]);
});

it('keeps a row split when the text field reports its old text once more', () => {
  changeItem('note', 'sum', 'b', 'taxi 6,40');
  returnInColumn('note', 'sum', 'b', expect.unreachable);
  changeItem('note', 'sum', 'b', 'taxi 6,40t');
  changeItem('note', 'sum', 'b', 'taxi 6,40');
  expect(rowsOf(0)[1]).toEqual({ text: 'taxi', amount: '6,40' });
});

it('splits a row only when the user leaves it', () => {
  changeRow('note', 'plan', 'c', { label: '16:00 gym' });
  leaveRowFor('item:c');
  expect(rowsOf(1)).toEqual([{ label: '16:00 gym', text: '' }]);
  finishEdit();
  expect(rowsOf(1)).toEqual([{ label: '16:00', text: 'gym' }]);
});

it('undoes a typed time in one step', () => {
  for (const label of ['1', '16', '16:', '16:3', '16:30'])
    changeRow('note', 'plan', 'c', { label });
  undoStep();
  expect(rowsOf(1)).toEqual([{ label: '', text: '' }]);
});

it('doesn’t split a row again after Undo', () => {
  changeItem('note', 'sum', 'b', 'tea 3');
  changeItem('note', 'sum', 'b', 'tea 3 and some more words');
  undoStep();
  leaveRowFor('item:a');
  expect(rowsOf(0)[1]).toEqual({ text: 'tea 3', amount: '' });
});

it('settles the times again that Undo brings back as they were typed', () => {
  const write = (id: string, label: string, text: string) => {
    changeRow('note', 'plan', id, { label });
    changeItem('note', 'plan', id, text);
  };
  write('c', '9:00', 'Hair');
  returnInItem('note', 'plan', 'c');
  const [, second] = planRows();
  write(second?.id ?? '', '1:00', 'Ceremony');
  returnInItem('note', 'plan', second?.id ?? '');
  write(planRows()[2]?.id ?? '', '2:30', 'Drinks');
  finishEdit();
  expect(times()).toEqual(['09:00', '13:00', '14:30']);
  beginEdit('note', DAY);
  undoStep();
  undoStep();
  finishEdit();
  expect(times()).toEqual(['09:00', '13:00']);
});

it('settles the times of pasted lines', () => {
  changeItem('note', 'plan', 'c', '9:00 Hair\n1:00 Ceremony\n3-4pm Drinks');
  finishEdit();
  expect(times()).toEqual(['09:00', '13:00', '15:00-16:00']);
});
