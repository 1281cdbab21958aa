import { describe, expect, it } from 'vitest';
import { DAY_MS } from './ageOf';
import { bestCandidate, planCopy, type SavedCopy, setAsideTime } from './copyPlan';

const copy = (savedAt: number | null, notes: number | null = 5, newer = false): SavedCopy => ({
  name: `copy of ${savedAt}`,
  savedAt,
  notes,
  newer,
});

it('takes the latest copy that holds notes, and the first of two equally old ones', () => {
  const first = copy(7);
  expect(bestCandidate([copy(null), copy(9, 0), first, copy(7), copy(8, null)], 10)).toBe(first);
  expect(bestCandidate([copy(9, 0)], 10)).toBeNull();
});

it('recognises a database that was set aside by its name', () => {
  expect(setAsideTime('ruvo-unreadable-1700000000000.db')).toBe(1_700_000_000_000);
  expect(setAsideTime('ruvo-unreadable-17.db-wal')).toBeNull();
  expect(setAsideTime('ruvo.db')).toBeNull();
});

describe('planCopy', () => {
  const now = 10 * DAY_MS;
  const fresh = copy(now - 1);
  const old = copy(now - DAY_MS);

  it.each([
    ['makes the first copy', 1, null, null, 'overwrite'],
    ['copies no empty store', 0, null, null, 'skip'],
    ['never replaces notes by nothing', 0, old, old, 'skip'],
    ['keeps a copy of yesterday', 5, old, fresh, 'rotate'],
    ['keeps an unreadable copy out of first place', 5, copy(null, null), fresh, 'rotate'],
    ['fills second place', 5, fresh, null, 'rotate'],
    ['renews second place once a day, however often it starts', 5, fresh, old, 'rotate'],
    ['renews an unreadable copy in second place', 5, fresh, copy(null, null), 'rotate'],
    ['replaces a copy of today', 5, fresh, fresh, 'overwrite'],
    ['first deletes a copy with a later time', 5, fresh, copy(now + DAY_MS), 'rotate'],
  ])('%s', (_, noteCount, newest, second, plan) => {
    expect(planCopy(noteCount, newest, second, now)).toBe(plan);
  });
});
