import { describe, expect, it } from 'vitest';
import { DEFAULT_TEXT_TITLE, EMPTY_DATA } from '@/model/kinds';
import type { NoteData } from '@/model/records';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import {
  blocksForDay,
  insertBlock,
  moveBlock,
  pruneEmptyBlocks,
  removeBlock,
  restoreBlock,
  updateBlock,
  updateSegment,
} from './noteOperations';

const DAY = '2026-03-02';
const NEXT_DAY = '2026-03-03';
const titled = { title: 'Written' };

/** Removes a note, changes the others, and restores it. */
function removeAndRestore(data: NoteData, id: string, meanwhile = (rest: NoteData) => rest) {
  const { data: rest, snapshot } = removeBlock(data, id);
  if (!snapshot) throw new Error('Nothing was removed');
  return restoreBlock(meanwhile(rest), snapshot);
}

describe('inserting and changing', () => {
  it('puts notes on their day and keeps what did not change', () => {
    let data = insertBlock(EMPTY_DATA, aNote('toString'));
    data = insertBlock(data, aNote('top'), -5);
    data = insertBlock(data, aNote('end'), 99);
    expect(data.days).toEqual({ [DAY]: ['top', 'toString', 'end'] });
    expect(blocksForDay(data, 'constructor')).toEqual([]);

    expect(updateBlock(data, 'valueOf', (block) => ({ ...block }), Date.now())).toBe(data);
    expect(updateBlock(data, 'top', (block) => block, Date.now())).toBe(data);
    const changed = updateBlock(data, 'top', (block) => ({ ...block, ...titled }), 7);
    expect(changed.blocks.top).toMatchObject({ title: 'Written', updatedAt: 7 });
    expect(Object.keys(changed.blocks)).toEqual(Object.keys(data.blocks));
    expect(changed.days).toBe(data.days);
  });

  it('changes the named segment only', () => {
    const data = noteData([
      aNote('a', { segments: [aChecklist('x', ['1']), aChecklist('y', [])] }),
    ]);
    expect(updateSegment(data, 'a', 'z', (segment) => ({ ...segment }), Date.now())).toBe(data);
    const { a } = updateSegment(data, 'a', 'x', () => aChecklist('x', ['2']), Date.now()).blocks;
    expect(a?.segments[0]).toEqual(aChecklist('x', ['2']));
    expect(a?.segments[1]).toBe(data.blocks.a?.segments[1]);
    expect(a?.updatedAt).toBeGreaterThan(1);
  });

  it('reorders a day within its bounds', () => {
    const data = noteData([aNote('a'), aNote('b'), aNote('c')]);
    expect(moveBlock(data, DAY, 0, 2).days[DAY]).toEqual(['b', 'c', 'a']);
    for (const [from, to] of [
      [1, 1],
      [0, 3],
      [3, 0],
      [0, -1],
    ] as const) {
      expect(moveBlock(data, DAY, from, to)).toBe(data);
    }
  });
});

describe('removing and restoring', () => {
  const page = aPage('p');

  it('returns a note to its place on its day or page', () => {
    const data = noteData(
      [
        aNote('a'),
        aNote('b'),
        aNote('only', { dayKey: NEXT_DAY }),
        aNote('c', { pageId: 'p' }),
        aNote('d', { pageId: 'p' }),
      ],
      [page],
    );
    for (const id of Object.keys(data.blocks)) expect(removeAndRestore(data, id)).toEqual(data);
    expect(removeBlock(data, 'only').data.days).not.toHaveProperty(NEXT_DAY);
    expect(removeBlock(data, 'c').data.pages.p?.updatedAt).toBe(page.updatedAt);
    expect(removeBlock(data, 'valueOf')).toEqual({ data, snapshot: null });
    expect(removeAndRestore(data, 'a', () => data)).toBe(data);
  });

  it('finds a place for a note whose page is gone', () => {
    const data = noteData([aNote('a'), aNote('lost', { pageId: 'p' })]);
    expect(removeBlock(data, 'lost').snapshot?.index).toBe(-1);
    const restored = removeAndRestore(data, 'lost');
    expect(restored.days[DAY]).toEqual(['a', 'lost']);
    expect(restored.blocks.lost).not.toHaveProperty('pageId');
  });

  it('keeps a standalone note off every list', () => {
    const data = noteData([aNote('saved', { saved: true, standalone: true })]);
    expect(removeAndRestore(data, 'saved')).toEqual(data);
  });
});

describe('tidying', () => {
  it('removes notes in which nothing was written', () => {
    const data = noteData([
      aNote('empty', { title: DEFAULT_TEXT_TITLE, segments: [aChecklist('x', [' '])] }),
      aNote('saved', { saved: true }),
      aNote('stub', { movedTo: 'p' }),
      aNote('written', titled),
    ]);
    expect(Object.keys(pruneEmptyBlocks(data).blocks)).toEqual(['saved', 'stub', 'written']);
    expect(pruneEmptyBlocks(pruneEmptyBlocks(data)).days[DAY]).toEqual([
      'saved',
      'stub',
      'written',
    ]);
  });
});
