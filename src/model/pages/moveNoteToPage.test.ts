import { describe, expect, it } from 'vitest';
import type { Block } from '@/model/records';
import { aNote, aPage, aShare, noteData } from '@/testing/notes';
import { type MoveTarget, moveNoteToPage, undoMoveNote } from './moveNoteToPage';
import { deletePage, insertPageBlock } from './pages';

const DAY = '2026-03-02';
const NOW = 1000;

const anyShare = aShare();

const data = noteData(
  [
    aNote('first'),
    aNote('trip', { title: ' Trip ', saved: true, pinned: true }),
    aNote('last'),
    aNote('onPage', { pageId: 'page' }),
    aNote('stub', { movedTo: 'page' }),
    aNote('alone', { saved: true, standalone: true }),
    aNote('shared', { shared: anyShare }),
  ],
  [aPage('page')],
);

function move(noteId: string, target: MoveTarget, from = data) {
  const moved = moveNoteToPage(from, noteId, target, NOW);
  if (!moved) throw new Error(`${noteId} was not moved`);
  return moved;
}

describe('moving a note to a page', () => {
  it('leaves a stub in its place', () => {
    const { data: moved, snapshot } = move('trip', { pageId: 'page' });
    expect(moved.days[DAY]).toEqual(['first', snapshot.stubId, 'last', 'stub', 'shared']);
    expect(moved.blocks[snapshot.stubId]).toMatchObject({
      title: 'Trip',
      movedTo: 'page',
      saved: false,
      updatedAt: NOW,
    });
    expect(moved.pages.page?.blockIds).toEqual(['onPage', 'trip']);
    expect(moved.blocks.trip).toMatchObject({ title: ' Trip ', pageId: 'page', pinned: true });
  });

  it.each<[Partial<Block>, string, string]>([
    [{ title: ' Trip **north** ' }, 'Trip north', ''],
    [
      { title: 'My Note', segments: [{ id: 's', type: 'text', text: '**Pack** list\nTent' }] },
      'Pack list',
      'My Note',
    ],
    [{ title: ' ' }, 'Untitled page', ' '],
    [
      { segments: [{ id: 's', type: 'text', text: `${'a'.repeat(59)}🏝️ and more` }] },
      'a'.repeat(59),
      '',
    ],
  ])('names a new page after the note %j', (fields, pageTitle, noteTitle) => {
    const moved = move('note', { newPage: true }, noteData([aNote('note', fields)]));
    const page = moved.data.pages[moved.snapshot.pageId];
    expect(page).toMatchObject({ title: pageTitle, blockIds: ['note'], createdAt: NOW });
    expect(moved.data.blocks.note?.title).toBe(noteTitle);
  });

  it.each(['onPage', 'stub', 'alone', 'shared', 'gone', 'toString'])('refuses %s', (id) => {
    expect(moveNoteToPage(data, id, { newPage: true }, Date.now())).toBeNull();
  });

  it('refuses a page that is not there', () => {
    expect(moveNoteToPage(data, 'trip', { pageId: 'toString' }, Date.now())).toBeNull();
  });
});

describe('undoing the move', () => {
  it('restores everything, with later changes', () => {
    const { data: moved, snapshot } = move('trip', { newPage: true });
    const written: Block = {
      ...(moved.blocks.trip as Block),
      segments: [{ id: 's', type: 'text', text: 'New' }],
    };
    const edited = { ...moved, blocks: { ...moved.blocks, trip: written } };
    const undone = undoMoveNote(edited, snapshot, NOW);
    expect(undone).toEqual({
      ...data,
      blocks: {
        ...data.blocks,
        trip: { ...data.blocks.trip, segments: written.segments, updatedAt: NOW },
      },
    });
    expect(undoMoveNote(undone, snapshot, NOW)).toBe(undone);
  });

  it('keeps a new page on which something else was put', () => {
    const { data: moved, snapshot } = move('trip', { newPage: true });
    const filled = insertPageBlock(moved, snapshot.pageId, aNote('more'), undefined, NOW);
    const undone = undoMoveNote(filled, snapshot, NOW);
    expect(undone.pages[snapshot.pageId]?.blockIds).toEqual(['more']);
  });

  it('finds the old place without the stub', () => {
    const { data: moved, snapshot } = move('trip', { pageId: 'page' });
    const days = { [DAY]: ['first', 'last'] };
    expect(undoMoveNote({ ...moved, days }, snapshot, NOW).days[DAY]).toEqual([
      'first',
      'trip',
      'last',
    ]);
    expect(undoMoveNote({ ...moved, days: {} }, snapshot, NOW).days[DAY]).toEqual(['trip']);
  });

  it('returns a saved note to its day after its page was deleted', () => {
    const { data: moved, snapshot } = move('trip', { pageId: 'page' });
    const undone = undoMoveNote(deletePage(moved, 'page', Date.now()).data, snapshot, NOW);
    expect(undone.blocks.trip).toEqual({ ...data.blocks.trip, updatedAt: NOW });
    expect(undone.days).toEqual(data.days);
  });
});
