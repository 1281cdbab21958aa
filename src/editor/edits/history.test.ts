import { beforeEach, expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, noteData } from '@/testing/notes';
import { convertListWithUndo, selectedLinesToChecklist } from '../actions/listActions';
import { addInsideBlock } from './addInsideBlock';
import { beginEdit, finishEdit } from './editSession';
import { redoStep, undoStep } from './history';
import { changeRow, toggleItem } from './rowEdits';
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

it('undoes typing in bursts, and cutting a text by itself', () => {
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

it('undoes deleting a word right after it was typed, also in a title', () => {
  type(' milk');
  useUI.getState().setFocused('title:note');
  for (const title of ['S', 'So', 'S', '']) writeTitle('note', title);
  const title = () => own(useNotes.getState().data.blocks, 'note')?.title;
  undoStep();
  expect([title(), words()]).toEqual(['So', 'Buy milk']);
  undoStep();
  expect([title(), words()]).toEqual(['', 'Buy milk']);
});

it('Undo moves the caret back to its place', () => {
  useUI.getState().setSelection({ start: 3, end: 3 });
  type('!');
  undoStep();
  expect(useUI.getState().pendingFocus).toEqual({
    key: 'seg:t',
    selection: { start: 3, end: 3 },
    visible: true,
  });
});

it('undoes one line at a time, and typing over a selection in one step', () => {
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

it('Undo returns the focus to the text from which a segment was added', () => {
  const { setFocused, setPicker } = useUI.getState();
  setPicker({ height: 300, returnKey: 'seg:t' });
  useUI.setState({ focusedKey: null });
  addInsideBlock('note', 'tally');
  setPicker(null);
  setFocused('item:tally');
  undoStep();
  expect(useUI.getState().pendingFocus).toMatchObject({ key: 'seg:t' });
});

it('the Undo button of a toast is a step of the history', () => {
  type('\nmilk\nbread');
  selectedLinesToChecklist('note', 't', 0, 14);
  expect(words()).toBe('checklist');
  useUI.getState().toast?.onAction?.();
  expect(words()).toBe('Buy\nmilk\nbread');
  undoStep();
  expect(words()).toBe('Buy\nmilk');
});

it('undoes Smart Format when the user opens the note again', () => {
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

it('doesn’t undo a change if another person has changed the note since', () => {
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

it('undoes typing in one note after the user has written in another', () => {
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

it('undoes what was typed before and after a moment in another note separately', () => {
  const [text] = own(useNotes.getState().data.blocks, 'note')?.segments ?? [];
  useNotes.setState({
    data: noteData([aNote('note', { segments: text && [text] }), aNote('other')]),
  });
  type(' milk');
  vi.advanceTimersByTime(2000);
  writeTitle('other', 'C');
  type('!');
  undoStep();
  expect(words()).toBe('Buy milk');
});

it('undoes typing also after something was ticked or undone on the card of the closed note', () => {
  const list = aChecklist('l', ['Milk', 'Bread']);
  useNotes.setState({ data: noteData([aNote('note', { segments: [list] })]) });
  const rows = () =>
    own(useNotes.getState().data.blocks, 'note')?.segments.flatMap((segment) =>
      segment.type === 'checklist' ? segment.items.map(({ text, done }) => text + done) : [],
    );
  changeRow('note', 'l', 'l1', { text: 'x' });
  finishEdit();
  toggleItem('note', 'l0');
  convertListWithUndo('note', 'bullets');
  useUI.getState().toast?.onAction?.();
  expect(useUI.getState().pendingFocus).toBeNull();
  beginEdit('note', '2026-03-02');
  expect(rows()).toEqual(['Milktrue', 'xfalse']);
  undoStep();
  expect(rows()).toEqual(['Milkfalse', 'xfalse']);
  undoStep();
  expect(rows()).toEqual(['Milkfalse', 'Breadfalse']);
});

it('undoes typing also after Smart Format was undone with the button of its toast', () => {
  useNotes.getState().updateSettings({ smartFormat: true });
  type('\nmilk\nbread\neggs');
  useUI.getState().markEdited('t');
  finishEdit();
  useUI.getState().toast?.onAction?.();
  beginEdit('note', '2026-03-02');
  expect(words()).toBe('Buy\nmilk\nbread\neggs');
  undoStep();
  expect(words()).toBe('Buy\nmilk\nbread');
});
