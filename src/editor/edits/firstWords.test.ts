import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { makeRowSegment } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import type { NoteData, RowSegment } from '@/model/records';
import { notesAsLeft } from '@/state/notesAsLeft';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { beginEdit, finishEdit } from './editSession';
import { changeItem, returnInItem } from './rowEdits';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const DAY = '2026-03-02';

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(`${DAY}T09:30`) });
});
afterEach(() => {
  vi.useRealTimers();
});

const rowsIn = ({ blocks }: NoteData) => {
  const [segment] = own(blocks, 'note')?.segments ?? [];
  return (segment as RowSegment).items;
};
const rowsNow = () => rowsIn(useNotes.getState().data);
const textsIn = (data: NoteData) => rowsIn(data).map(({ text }) => text.replaceAll('*', ''));

/** Writes one row in the morning, and others in the evening, into rows that have waited since. */
function writeOver(kind: 'log' | 'checklist', morning: string, evening: string): void {
  const list = makeRowSegment(kind);
  useNotes.setState({ ...START_STATE, data: noteData([aNote('note', { segments: [list] })]) });
  beginEdit('note', DAY);
  const type = (place: number, text: string) =>
    changeItem('note', list.id, rowsNow()[place]?.id ?? '', text);
  type(0, morning);
  returnInItem('note', list.id, rowsNow()[0]?.id ?? '');
  vi.setSystemTime(new Date(`${DAY}T19:30`));
  type(1, evening);
  // A correction of the morning's row is no new entry.
  type(0, '');
  type(0, morning);
}

it('logs an entry at the time of its first words, also in a row that was empty for hours', () => {
  writeOver('log', '142/88', '131/80');
  finishEdit();
  expect(rowsNow()).toMatchObject([{ time: '09:30' }, { time: '19:30' }]);
});

it('reads “at 8” as the evening in an item that was empty since the morning', () => {
  writeOver('checklist', 'Gym at 8', 'Call mum at 8');
  const evening = ['Gym at 8', 'Call mum at 8pm'];
  // Reminders already know while the note is open, where the text stays as typed.
  expect(textsIn(notesAsLeft())).toEqual(evening);
  expect(textsIn(useNotes.getState().data)).toEqual(['Gym at 8', 'Call mum at 8']);
  finishEdit();
  expect(textsIn(useNotes.getState().data)).toEqual(evening);
});

it.each([
  ['at 8', '19:30', 'Call mum at 8pm'],
  ['at 10', '19:30', 'Call mum at 10'],
  ['at 8', '21:30', 'Call mum at 8 tomorrow'],
  ['7:15', '21:30', 'Call mum 7:15 tomorrow'],
])('reads “%s”, changed from “at 10” at %s, as written then', (time, clock, text) => {
  const list = makeRowSegment('checklist');
  useNotes.setState({ ...START_STATE, data: noteData([aNote('note', { segments: [list] })]) });
  const id = list.items[0]?.id ?? '';
  beginEdit('note', DAY);
  changeItem('note', list.id, id, 'Call mum at 10');
  finishEdit();
  vi.setSystemTime(new Date(`${DAY}T${clock}`));
  beginEdit('note', DAY);
  for (const typed of ['Call mum ', `Call mum ${time}`]) changeItem('note', list.id, id, typed);
  finishEdit();
  expect(textsIn(useNotes.getState().data)).toEqual([text]);
});
