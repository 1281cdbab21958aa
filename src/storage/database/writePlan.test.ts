import { describe, expect, it } from 'vitest';
import type { SavedState } from '@/model/savedState';
import type { Settings } from '@/model/settings';
import { aNote, aPage, noteData } from '@/testing/notes';
import { savedNotes } from '@/testing/storage';
import { isEmptyPlan, planWrites } from './writePlan';

const a = aNote('a');
const b = aNote('toString');
const state: SavedState = { ...savedNotes(a, b), data: noteData([a, b], [aPage('p')]) };

describe('planWrites', () => {
  it('writes everything when nothing is written yet', () => {
    expect(planWrites(null, state)).toEqual({
      count: 3,
      upsertBlocks: [a, b],
      deleteBlocks: [],
      upsertPages: [aPage('p')],
      deletePages: [],
      upsertDays: [['2026-03-02', ['a', 'toString']]],
      deleteDays: [],
      settings: expect.arrayContaining([['settings', expect.objectContaining({ theme: 'ruvo' })]]),
    });
  });

  it('writes a large setting separately from the others', () => {
    const written = (change: Partial<Settings>) =>
      planWrites(state, { ...state, settings: { ...state.settings, ...change } }).settings;
    const syncTombstones = { gone: 1 };
    expect(written({ syncTombstones })).toEqual([['settings:syncTombstones', syncTombstones]]);
    const [row, ...more] = written({ theme: 'rose' });
    expect(row).toEqual(['settings', expect.objectContaining({ theme: 'rose' })]);
    expect(row?.[1]).not.toHaveProperty('syncTombstones');
    expect(more).toEqual([]);
  });

  it('writes nothing for the same records, even in new maps', () => {
    const { blocks, days, pages } = state.data;
    const data = { blocks: { ...blocks }, days: { ...days }, pages: { ...pages } };
    expect(isEmptyPlan(planWrites(state, { ...state, data }))).toBe(true);
  });

  it('writes only what an edit replaced', () => {
    const edited = { ...a, title: 'New' };
    const data = { ...state.data, blocks: { ...state.data.blocks, a: edited } };
    const plan = planWrites(state, { ...state, data });
    expect(plan).toEqual({ ...planWrites(state, state), upsertBlocks: [edited] });
    expect(isEmptyPlan(plan)).toBe(false);
  });

  it('deletes what is gone', () => {
    const plan = planWrites(state, { ...state, data: noteData([]) });
    expect(plan.deleteBlocks).toEqual(['a', 'toString']);
    expect(plan.deletePages).toEqual(['p']);
    expect(plan.deleteDays).toEqual(['2026-03-02']);
  });
});
