import { describe, expect, it, vi } from 'vitest';
import { own } from '@/model/own';
import type { Block } from '@/model/records';
import { START_STATE } from '@/state/notesState';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { aChecklist, aNote, aPage, aShare, aText, noteData } from '@/testing/notes';
import { deleteBlockWithUndo } from '../actions/deleteNote';
import { convertListWithUndo } from '../actions/listActions';
import { beginEdit, finishEdit, startBlockOn } from './editSession';
import { changeItem, returnInItem, toggleItem } from './rowEdits';

vi.mock('@/platform/authentication', () => ({}));
vi.mock('@/platform/keyboard', () => ({ dismissKeyboard: () => {} }));
vi.mock('@/platform/haptics', () => ({ impact() {}, notify() {}, selection() {} }));

const DAY = '2026-03-02';
const FRESH_UI = useUI.getState();

const READ_ONLY = aShare({ mine: false, role: 'view' });

function open(blocks: readonly Block[], pages = [aPage('page')]): void {
  useNotes.setState({ ...START_STATE, data: noteData(blocks, pages), hydrated: true });
  useUI.setState(FRESH_UI, true);
}

const noteOf = (id: string) => own(useNotes.getState().data.blocks, id);
const toastText = () => useUI.getState().toast?.message;

describe('an edit', () => {
  it('ends the one before it', () => {
    open([
      aNote('a', { segments: [aText('t', '')] }),
      aNote('b', { segments: [aText('u', 'Hi')] }),
    ]);
    beginEdit('a', DAY);
    beginEdit('b', DAY, 'seg:u');
    expect(noteOf('a')).toBeUndefined();
    expect(useUI.getState()).toMatchObject({
      editing: { blockId: 'b' },
      pendingFocus: { key: 'seg:u' },
    });
  });

  it('offers to restore a note that the user emptied, but not a new one that stayed empty', () => {
    const list = aChecklist('list', ['Milk']);
    open([aNote('a', { title: 'Shop', segments: [list] }), aNote('b', { title: 'Last' })]);
    beginEdit('a', DAY);
    useNotes.getState().setTitle('a', '');
    changeItem('a', 'list', 'list0', '');
    finishEdit();
    expect(noteOf('a')).toBeUndefined();
    useUI.getState().toast?.onAction?.();
    expect(noteOf('a')).toMatchObject({ title: 'Shop', segments: [list] });
    expect(useNotes.getState().data.days[DAY]).toEqual(['a', 'b']);

    useUI.getState().clearToasts();
    startBlockOn(DAY, 'text');
    finishEdit();
    expect(useUI.getState().toast).toBeNull();
  });

  it.each<[string, Partial<Block>]>([
    ['titled', { title: 'Shop' }],
    ['saved', { saved: true }],
    ['shared', { shared: aShare() }],
  ])('offers to restore the words of a %s note, which stays when it is emptied', (_, fields) => {
    const list = aChecklist('list', ['✓ Milk', 'Tea']);
    open([
      aNote('a', { ...fields, segments: [list] }),
      aNote('b', { segments: [aText('t', 'Hi')] }),
    ]);
    const empty = () => {
      beginEdit('a', DAY);
      changeItem('a', 'list', 'list0', '');
      changeItem('a', 'list', 'list1', '');
      finishEdit();
    };
    empty();
    expect(noteOf('a')?.segments).not.toEqual([list]);
    beginEdit('b', DAY);
    finishEdit();
    useUI.getState().toast?.onAction?.();
    expect(noteOf('a')).toMatchObject({ ...fields, segments: [list] });

    // What was written in it since is worth more.
    empty();
    const since = [aText('new', 'Bread')];
    useNotes.getState().setSegments('a', () => since);
    useUI.getState().toast?.onAction?.();
    expect(noteOf('a')?.segments).toEqual(since);
  });

  it('remembers which segments were edited when the same note is opened again', () => {
    open([aNote('a', { segments: [aChecklist('list', ['Milk'])] })]);
    beginEdit('a', DAY);
    changeItem('a', 'list', 'list0', 'Bread');
    beginEdit('a', DAY, 'item:list0');
    expect([...useUI.getState().editedSegIds]).toEqual(['list']);
  });

  it('says what Smart Format changed, and undoes it', () => {
    open([]);
    startBlockOn(DAY, 'text');
    const [note] = Object.values(useNotes.getState().data.blocks);
    const id = note?.id ?? '';
    const typed = 'buy milk, eggs and bread';
    useNotes.getState().setSegments(id, ([first]) => [aText(first?.id ?? '', typed)]);
    finishEdit();
    expect(noteOf(id)?.segments[0]).toMatchObject({ type: 'checklist' });
    expect(useUI.getState().toast).toMatchObject({ kind: 'smart', typed: { text: typed } });
    useUI.getState().toast?.onAction?.();
    expect(noteOf(id)?.segments[0]).toMatchObject({ type: 'text', text: typed });
  });
});

it('Undo restores a deleted note to its place', () => {
  open([aNote('a'), aNote('b'), aNote('c')]);
  beginEdit('b', DAY);
  deleteBlockWithUndo('b');
  expect(useUI.getState().editing).toBeNull();
  useUI.getState().toast?.onAction?.();
  expect(useNotes.getState().data.days[DAY]).toEqual(['a', 'b', 'c']);
});

it('Undo restores the only note of a page with its page, which was deleted as empty meanwhile', () => {
  const note = aNote('a', { pageId: 'page', segments: [aText('t', 'Hi')] });
  open([note]);
  deleteBlockWithUndo('a');
  useNotes.getState().deletePage('page');
  useUI.getState().toast?.onAction?.();
  const { data, settings } = useNotes.getState();
  expect(data.blocks.a).toMatchObject({ pageId: 'page', segments: note.segments });
  expect(data.pages.page?.blockIds).toEqual(['a']);
  expect(data.pages.page?.updatedAt).toBeGreaterThan(settings.syncTombstones.page ?? 0);
  expect(data.days).toEqual({});
});

describe('a note shared for reading', () => {
  const list = aChecklist('list', ['Milk']);

  it.each<[string, Partial<Block>, ReturnType<typeof aPage>]>([
    ['by itself', { shared: READ_ONLY }, aPage('page')],
    ['with its page', { pageId: 'page' }, aPage('page', { shared: READ_ONLY })],
  ])('%s neither opens nor changes', (_, fields, page) => {
    open([aNote('a', { ...fields, segments: [list] })], [page]);
    beginEdit('a', DAY);
    toggleItem('a', 'list0');
    returnInItem('a', 'list', 'list0');
    convertListWithUndo('a', 'bullets');
    expect(useUI.getState().editing).toBeNull();
    expect(noteOf('a')?.segments).toEqual([list]);
    expect(toastText()).toBe('Shared with you to read');
  });
});
