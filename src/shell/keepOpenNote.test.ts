import { expect, it, vi } from 'vitest';
import { beginEdit } from '@/editor/edits/editSession';
import { undoStep } from '@/editor/edits/history';
import { changeItem } from '@/editor/edits/rowEdits';
import { makeRowSegment } from '@/model/notes/makeBlock';
import { own } from '@/model/own';
import { notesAsLeft } from '@/state/notesAsLeft';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { aNote, noteData } from '@/testing/notes';
import { keepOpenNote } from './keepOpenNote';

const leaving = vi.hoisted(() => new Set<() => void>());
vi.mock('@/platform/appState', () => ({
  onBeforeBackground: (listener: () => void) => leaving.add(listener),
}));
vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

it('reminders read “at 8” as the evening if the user leaves the application right after writing it', () => {
  vi.useFakeTimers({ now: new Date('2026-03-02T09:30') });
  const list = makeRowSegment('checklist');
  useNotes.setState({ ...START_STATE, data: noteData([aNote('note', { segments: [list] })]) });
  useNotes.getState().updateSettings({ smartFormat: false });
  beginEdit('note', '2026-03-02');
  vi.setSystemTime(new Date('2026-03-02T19:30'));
  changeItem('note', list.id, list.items[0]?.id ?? '', 'Call mum at 8');
  keepOpenNote();
  for (const leave of leaving) leave();
  expect(own(notesAsLeft().blocks, 'note')?.segments).toMatchObject([
    { items: [{ text: 'Call mum at 8pm' }] },
  ]);
  undoStep();
  expect(own(useNotes.getState().data.blocks, 'note')?.segments).toEqual([list]);
  vi.useRealTimers();
});
