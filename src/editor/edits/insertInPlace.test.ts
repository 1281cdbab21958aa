import { expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { changeText } from './changeText';
import { beginEdit } from './editSession';
import { type CaretPlace, caretPlace, insertInPlace } from './insertInPlace';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

it('moves the caret to a new photo, unless the user typed while it was scaled down', () => {
  const segments = [{ id: 't', type: 'text', text: 'The' }] as const;
  const data = noteData([aNote('walk', { segments })]);
  useNotes.setState({ ...START_STATE, data, hydrated: true });
  beginEdit('walk', '2026-03-02', 'seg:t');
  useUI.getState().setFocused('seg:t');
  const add = (place: CaretPlace | null, id: string) => {
    useUI.getState().clearPendingFocus();
    if (place) insertInPlace(place, { id, type: 'photo', file: '', width: 1, height: 1 });
    return useUI.getState().pendingFocus?.key;
  };
  expect(add(caretPlace(), 'mill')).toBe('cap:mill');

  const place = caretPlace();
  changeText('walk', 't', 'The mill');
  expect(add(place, 'river')).toBeUndefined();
  const photos = own(useNotes.getState().data.blocks, 'walk')?.segments.map(({ id }) => id);
  expect(photos).toEqual(['t', 'river', 'mill']);
});
