import { expect, it } from 'vitest';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aNote, noteData } from '@/testing/notes';
import { offerRemoval } from './offerRemoval';

const undo = () => useUI.getState().toast?.onAction?.();
const notes = () => Object.keys(useNotes.getState().data.blocks);

it('removes added notes, but offers back what was written in them since', () => {
  useNotes.setState({ data: noteData([aNote('milk'), aNote('eggs')]) });
  offerRemoval('Added', ['milk', 'eggs']);
  useNotes
    .getState()
    .setSegments('eggs', () => [{ id: 't', type: 'text', text: 'Six, and flour' }]);
  undo();
  expect(notes()).toEqual([]);
  undo();
  expect(notes()).toEqual(['eggs']);
});
