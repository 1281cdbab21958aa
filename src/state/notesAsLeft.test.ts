import { beforeEach, expect, it } from 'vitest';
import { aNote, aText, noteData } from '@/testing/notes';
import { notesAsLeft } from './notesAsLeft';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';
import { useUI } from './useUI';

const kindOf = () => notesAsLeft().blocks.n?.segments[0]?.type;

beforeEach(() => {
  const note = aNote('n', { segments: [aText('t', 'Milk\nBread\nCall Ada')] });
  useNotes.setState({ ...START_STATE, data: noteData([note]) });
  useUI.setState(useUI.getInitialState(), true);
});

it('formats the open note for widgets and reminders, once for all of them', () => {
  useUI.getState().startEditing({ blockId: 'n', dayKey: '2026-03-02' });
  useUI.getState().markEdited('t');
  const left = notesAsLeft();
  expect(kindOf()).toBe('checklist');
  expect(notesAsLeft()).toBe(left);

  useNotes.getState().setSegment('n', 't', () => aText('t', 'We walked by the river.'));
  expect(kindOf()).toBe('text');
  expect(useNotes.getState().data.blocks.n?.segments).toEqual([
    aText('t', 'We walked by the river.'),
  ]);
});
