import { describe, expect, it } from 'vitest';
import { DAY, note, notes, page, saved } from './fixtures';
import { isEmptyPlan, planWrites, type SavedState } from './writePlan';

const a = note('a');
const b = note('toString');
const state: SavedState = { ...saved(a, b), data: notes([a, b], [page('p', [])]) };

describe('planWrites', () => {
  it('writes everything when nothing is written yet', () => {
    expect(planWrites(null, state)).toEqual({
      upsertBlocks: [a, b],
      deleteBlocks: [],
      upsertPages: [page('p', [])],
      deletePages: [],
      upsertDays: [[DAY, ['a', 'toString']]],
      deleteDays: [],
      settings: state.settings,
    });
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
    const plan = planWrites(state, { ...state, data: notes([]) });
    expect(plan.deleteBlocks).toEqual(['a', 'toString']);
    expect(plan.deletePages).toEqual(['p']);
    expect(plan.deleteDays).toEqual([DAY]);
  });
});
