import { beforeEach, expect, it } from 'vitest';
import { aChecklist, aNote, aPage, aPageDate, aShare, noteData } from '@/testing/notes';
import { START_STATE } from './notesState';
import { useNotes } from './useNotes';
import { useUI } from './useUI';

type Notes = ReturnType<typeof useNotes.getState>;

const shared = aShare({ mine: false, role: 'view' });
const list = aChecklist('list', ['✓ Milk', 'Bread']);
const data = noteData(
  [
    aNote('mine', { title: 'Mine' }),
    aNote('note', { shared, segments: [list] }),
    aNote('a', { pageId: 'page', segments: [list] }),
    aNote('b', { pageId: 'page' }),
  ],
  [aPage('page', { shared })],
);

beforeEach(() => {
  useNotes.setState({ ...START_STATE, data });
  useUI.setState(useUI.getInitialState(), true);
});

const refused: Readonly<Record<string, (notes: Notes) => unknown>> = {
  'a title': (notes) => notes.setTitle('note', 'New'),
  'a list': (notes) => notes.setSegments('a', () => []),
  'a segment': (notes) => notes.setSegment('note', 'list', () => aChecklist('list', [])),
  'a reset': (notes) => notes.resetChecklists('page'),
  'a deletion from the page': (notes) => notes.deleteBlock('a'),
  'the title of the page': (notes) => notes.updatePage('page', { title: 'New' }),
  'a date': (notes) => notes.setPageDate('page', aPageDate('2026-03-02')),
  'a template': (notes) => notes.applyPreset('page', [{ title: 'New', segments: [] }]),
  'a new note': (notes) => notes.addPageBlock('page', aNote('new')),
  'another order': (notes) => notes.movePageBlock('page', 0, 1),
  'a note of one’s own': (notes) => notes.moveNoteToPage('mine', { pageId: 'page' }),
};

it.each(Object.entries(refused))(
  'refuses %s in a note that the user may only read',
  (_, change) => {
    change(useNotes.getState());
    expect(useNotes.getState().data).toBe(data);
    expect(useUI.getState().toast?.message).toBe('Shared with you to read');
  },
);

it('lets readers pin, save and tag shared notes, and applies the owner’s changes', () => {
  const { updatePage, togglePinned, toggleSaved, deleteBlock, changeNotes } = useNotes.getState();
  updatePage('page', { pinned: true, tags: ['trip'] });
  togglePinned('note');
  toggleSaved('a');
  changeNotes((now) => ({ ...now, blocks: { ...now.blocks, b: aNote('b', { title: 'New' }) } }));
  const { blocks, pages } = useNotes.getState().data;
  expect(pages.page).toMatchObject({ pinned: true, tags: ['trip'] });
  expect([blocks.note?.pinned, blocks.a?.saved, blocks.b?.title]).toEqual([true, true, 'New']);
  expect(deleteBlock('note')).not.toBeNull();
  expect(useUI.getState().toast).toBeNull();
});
