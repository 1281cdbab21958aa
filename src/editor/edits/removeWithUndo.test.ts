import { expect, it, vi } from 'vitest';
import type { Segment } from '@/model/records';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { changeText } from './changeText';
import { beginEdit, finishEdit } from './editSession';
import { noteOf } from './noteOf';
import { removeWithUndo } from './removeWithUndo';
import { writeSegments } from './writeNote';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const photo: Segment = { id: 'mill', type: 'photo', file: 'mill.jpg', width: 1, height: 1 };
const text = (id: string): Segment => ({ id, type: 'text', text: id });

function open(...segments: readonly Segment[]) {
  finishEdit();
  const data = noteData([aNote('walk', { title: '', segments })]);
  useNotes.setState({ ...START_STATE, data, hydrated: true });
  useUI.setState({ toast: null, queued: [] });
  beginEdit('walk', '2026-03-02');
}
const ids = () => noteOf('walk')?.segments.map(({ id }) => id);
const undo = () => useUI.getState().toast?.onAction?.();

it('Undo restores a removed segment, also after the user has typed on or left the note', () => {
  open(text('out'), photo, text('home'));
  removeWithUndo('walk', 'mill');
  expect(ids()).toEqual(['out', 'home']);
  undo();
  expect(ids()).toEqual(['out', 'mill', 'home']);

  removeWithUndo('walk', 'mill');
  changeText('walk', 'home', 'home at last');
  undo();
  expect(ids()).toEqual(['out', 'mill', 'home']);
  undo();
  expect(ids()).toEqual(['out', 'mill', 'home']);

  // Without its photo, a new note is empty and is removed when the user leaves it.
  open();
  writeSegments('walk', () => [photo]);
  removeWithUndo('walk', 'mill');
  finishEdit();
  expect(ids()).toBeUndefined();
  undo();
  expect(ids()).toEqual(['mill']);
});

it('removes an empty segment without a toast', () => {
  open(text('out'), { id: 'line', type: 'divider' }, { id: 'new', type: 'link', url: '' });
  for (const id of ['line', 'new']) removeWithUndo('walk', id);
  expect(ids()).toEqual(['out']);
  expect(useUI.getState().toast).toBeNull();
});
