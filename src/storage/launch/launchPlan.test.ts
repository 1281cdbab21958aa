import { describe, expect, it } from 'vitest';
import type { SavedCopy } from '../copies/copyPlan';
import { type OpenProbe, planLaunch } from './launchPlan';

const copy = (savedAt: number | null, notes: number | null = 5, newer = false): SavedCopy => ({
  name: `copy of ${savedAt}`,
  savedAt,
  notes,
  newer,
});

describe('planLaunch', () => {
  const empty = { ok: true, notes: 0, hasSettings: false, legacyImported: false, newer: false };
  const corrupt = { ok: false, error: 'corrupt', attempts: 1 };
  const busy = (attempts: number) => ({ ok: false, error: 'transient', attempts });
  const retry = (afterMs: number) => ({ do: 'retry', afterMs });

  it.each([
    ['a busy database', busy(1), [], retry(250)],
    ['one still busy', busy(3), [], retry(1000)],
    ['one busy for too long', busy(4), [copy(1)], { do: 'blocked' }],
    ['a damaged one', corrupt, [], { do: 'setAsideAndRestore' }],
    ['a damaged one with a newer copy', corrupt, [copy(1, 5, true)], { do: 'newer' }],
    ['notes of a newer version', { ...empty, notes: 1, newer: true }, [], { do: 'newer' }],
    ['notes', { ...empty, notes: 1 }, [], { do: 'load' }],
    ['settings alone', { ...empty, hasSettings: true }, [copy(1)], { do: 'load' }],
    ['nothing beside a copy', empty, [copy(1)], { do: 'restore' }],
    ['nothing beside a newer copy', empty, [copy(1), copy(2, 5, true)], { do: 'newer' }],
    ['nothing beside a copy of nothing', empty, [copy(1, 0)], { do: 'importLegacy' }],
    ['nothing beside unreadable copies', empty, [copy(1, 0), copy(2, null)], { do: 'restore' }],
    ['nothing, again', { ...empty, legacyImported: true }, [], { do: 'fresh' }],
  ])('decides what to do with %s', (_, probe, copies, plan) => {
    expect(planLaunch(probe as OpenProbe, copies, 10)).toEqual(plan);
  });
});
