import { describe, expect, it } from 'vitest';
import { todayKey } from '@/model/time/dayKey';
import { aChecklist, aNote, aPage, noteData } from '@/testing/notes';
import {
  deletePage,
  duplicatePage,
  insertPageBlock,
  movePageBlock,
  pageBlocks,
  resetChecklists,
  tickedCount,
  updatePage,
} from './pages';

const NOW = Date.UTC(2026, 2, 10, 12);

const data = noteData(
  [
    aNote('pack', { pageId: 'trip', segments: [aChecklist('list', ['✓ Tent', 'Stove'])] }),
    aNote('kept', { pageId: 'trip', saved: true, title: 'Route' }),
    aNote('day', { segments: [aChecklist('other', ['✓ Call'])] }),
  ],
  [aPage('trip', { title: 'Trip', color: 'teal', emoji: '🏕️', locked: true, pinned: true })],
);

const order = (from: typeof data) => from.pages.trip?.blockIds;

describe("a page's notes", () => {
  it.each([
    [undefined, ['pack', 'kept', 'new']],
    [99, ['pack', 'kept', 'new']],
    [1, ['pack', 'new', 'kept']],
    [-4, ['new', 'pack', 'kept']],
  ])('take a new one at %s', (index, ids) => {
    const result = insertPageBlock(data, 'trip', aNote('new'), index, NOW);
    expect(order(result)).toEqual(ids);
    expect(result.pages.trip?.updatedAt).toBe(NOW);
    expect(result.blocks.new?.pageId).toBe('trip');
  });

  it('change places', () => {
    expect(order(movePageBlock(data, 'trip', 0, 1, NOW))).toEqual(['kept', 'pack']);
    for (const [from, to] of [
      [1, 1],
      [0, 2],
      [-1, 0],
      [2, 0],
    ] as const) {
      expect(movePageBlock(data, 'trip', from, to, NOW)).toBe(data);
    }
  });

  it('are unticked together', () => {
    expect(tickedCount(data, 'trip')).toBe(1);
    const reset = resetChecklists(data, 'trip', NOW);
    expect(tickedCount(reset, 'trip')).toBe(0);
    expect(reset.blocks.pack?.updatedAt).toBe(NOW);
    expect(reset.blocks.kept).toBe(data.blocks.kept);
    expect(reset.blocks.day).toBe(data.blocks.day);
    expect(resetChecklists(reset, 'trip', NOW)).toBe(reset);
  });
});

it('deletes a page with its notes, but never a saved one', () => {
  const result = deletePage(data, 'trip', NOW);
  expect(result.gone).toEqual(['trip', 'pack']);
  expect(result.data.pages).toEqual({});
  expect(Object.keys(result.data.blocks)).toEqual(['kept', 'day']);
  expect(result.data.blocks.kept).toEqual(
    aNote('kept', {
      saved: true,
      title: 'Route',
      standalone: true,
      fromPage: 'Trip',
      updatedAt: NOW,
    }),
  );
});

it("duplicates a page's content under new ids, without its place among the pages", () => {
  const result = duplicatePage(data, 'trip', NOW);
  const { id: _, blockIds, ...copy } = result.data.pages[result.pageId] ?? aPage('missing');
  expect(copy).toEqual({
    title: 'Trip copy',
    subtitle: '',
    createdAt: NOW,
    updatedAt: NOW,
    color: 'teal',
    locked: true,
  });
  expect(blockIds).toHaveLength(2);
  expect(blockIds).not.toContain('pack');
  const [pack, route] = pageBlocks(result.data, result.pageId);
  expect(pack?.segments).toMatchObject([{ items: [{ text: 'Tent', done: false }, {}] }]);
  expect(route).toMatchObject({ title: 'Route', saved: false, dayKey: todayKey(NOW) });
});

it('changes nothing for a missing page', () => {
  for (const id of ['gone', 'toString']) {
    expect(updatePage(data, id, (page) => ({ ...page, title: 'New' }), Date.now())).toBe(data);
    expect(insertPageBlock(data, id, aNote('new'), undefined, Date.now())).toBe(data);
    expect(deletePage(data, id, Date.now())).toEqual({ data, gone: [] });
    expect(duplicatePage(data, id, Date.now())).toEqual({ data, pageId: id });
    expect(resetChecklists(data, id, Date.now())).toBe(data);
    expect(pageBlocks(data, id)).toEqual([]);
  }
  expect(updatePage(data, 'trip', (page) => page, Date.now())).toBe(data);
});
