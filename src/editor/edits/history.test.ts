import { beforeEach, expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { selectedLinesToChecklist } from '../actions/listActions';
import { addInsideBlock } from './addInsideBlock';
import { beginEdit, finishEdit } from './editSession';
import { redoStep, undoStep } from './history';
import { writeSegment, writeSegments, writeTitle } from './writeNote';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const FRESH_UI = useUI.getState();

beforeEach(() => {
  vi.useFakeTimers();
  const note = aNote('note', { segments: [{ id: 't', type: 'text', text: 'Buy' }] });
  useNotes.setState({ ...START_STATE, data: noteData([note]) });
  useUI.setState(FRESH_UI, true);
  useUI.getState().startEditing({ blockId: 'note', dayKey: note.dayKey });
  useUI.getState().setFocused('seg:t');
  return () => vi.useRealTimers();
});

const words = () => {
  const [first] = own(useNotes.getState().data.blocks, 'note')?.segments ?? [];
  return first?.type === 'text' ? first.text : first?.type;
};

const write = (text: string) =>
  writeSegment('note', 't', (segment) => ({ ...segment, text }) as typeof segment, 'typed');

function type(keys: string): void {
  for (const key of keys) {
    const text = `${words()}${key}`;
    write(text);
    useUI.getState().setSelection({ start: text.length, end: text.length });
  }
}

it('takes typing back in bursts, and a cut text by itself', () => {
  type(' milk');
  vi.advanceTimersByTime(2000);
  type(' and');
  write('');
  undoStep();
  expect(words()).toBe('Buy milk and');
  undoStep();
  expect(words()).toBe('Buy milk');
  redoStep();
  redoStep();
  expect(words()).toBe('');
});

it('gives back words that were deleted as soon as they were typed, in a title too', () => {
  type(' milk');
  useUI.getState().setFocused('title:note');
  for (const title of ['S', 'So', 'S', '']) writeTitle('note', title);
  const title = () => own(useNotes.getState().data.blocks, 'note')?.title;
  undoStep();
  expect([title(), words()]).toEqual(['So', 'Buy milk']);
  undoStep();
  expect([title(), words()]).toEqual(['', 'Buy milk']);
});

it('puts the caret where it was', () => {
  useUI.getState().setSelection({ start: 3, end: 3 });
  type('!');
  undoStep();
  expect(useUI.getState().pendingFocus).toEqual({
    key: 'seg:t',
    selection: { start: 3, end: 3 },
    visible: true,
  });
});

it('takes back one line at a time, and what was typed over a selection with it', () => {
  type(' milk\nbread');
  write('Eggs');
  type(' now');
  undoStep();
  expect(words()).toBe('Buy milk\nbread');
  useUI.getState().setSelection({ start: 14, end: 14 });
  undoStep();
  expect(words()).toBe('Buy milk');
  redoStep();
  expect(useUI.getState().pendingFocus).toMatchObject({ key: 'seg:t', selection: { end: 14 } });
  type('!');
  undoStep();
  expect(words()).toBe('Buy milk\nbread');
});

it('goes back to the text that a block was picked for', () => {
  const { setFocused, setPicker } = useUI.getState();
  setPicker({ height: 300, returnKey: 'seg:t' });
  useUI.setState({ focusedKey: null });
  addInsideBlock('note', 'tally');
  setPicker(null);
  setFocused('item:tally');
  undoStep();
  expect(useUI.getState().pendingFocus).toMatchObject({ key: 'seg:t' });
});

it('counts the "Undo" of a toast as its own', () => {
  type('\nmilk\nbread');
  selectedLinesToChecklist('note', 't', 0, 14);
  expect(words()).toBe('checklist');
  useUI.getState().toast?.onAction?.();
  expect(words()).toBe('Buy\nmilk\nbread');
  undoStep();
  expect(words()).toBe('Buy\nmilk');
});

it('takes back what leaving the note made of it, for whoever comes back', () => {
  useNotes.getState().updateSettings({ smartFormat: true });
  type('\nmilk\nbread\neggs');
  useUI.getState().markEdited('t');
  finishEdit();
  expect(words()).toBe('Buy');
  beginEdit('note', '2026-03-02');
  undoStep();
  expect(words()).toBe('Buy\nmilk\nbread\neggs');
  undoStep();
  expect(words()).toBe('Buy\nmilk\nbread');
});

it('leaves alone what somebody else wrote since', () => {
  type('!');
  useNotes
    .getState()
    .setSegments('note', ([first]) => (first ? [first, { ...first, id: 'u' }] : []));
  undoStep();
  expect(words()).toBe('Buy!');
  writeSegments('note', () => []);
  undoStep();
  expect(words()).toBe('Buy!');
});

it('takes back a slip in one note after the user wrote in another', () => {
  const [text] = own(useNotes.getState().data.blocks, 'note')?.segments ?? [];
  const notes = [
    aNote('note', { title: 'Offer', segments: text && [text] }),
    aNote('other', { title: 'Calls' }),
  ];
  useNotes.setState({ data: noteData(notes) });
  write('');
  beginEdit('other', '2026-03-02');
  writeTitle('other', 'Call Ana');
  beginEdit('note', '2026-03-02');
  undoStep();
  expect(words()).toBe('Buy');
  redoStep();
  expect(words()).toBe('');
  beginEdit('other', '2026-03-02');
  undoStep();
  expect(own(useNotes.getState().data.blocks, 'other')?.title).toBe('Calls');
});
