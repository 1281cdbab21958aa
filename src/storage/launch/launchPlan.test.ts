import { describe, expect, it } from 'vitest';
import {
  bestCandidate,
  classifyOpenError,
  DAY_MS,
  type OpenProbe,
  planBackup,
  planLaunch,
  type SavedCopy,
  setAsideTime,
} from './launchPlan';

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
    [
      'nothing beside copies of nothing',
      empty,
      [copy(1, 0), copy(2, null)],
      { do: 'importLegacy' },
    ],
    ['nothing, again', { ...empty, legacyImported: true }, [], { do: 'fresh' }],
  ])('knows what to do with %s', (_, probe, copies, plan) => {
    expect(planLaunch(probe as OpenProbe, copies, 10)).toEqual(plan);
  });
});

it('takes the latest copy that holds notes, and the first of two equally old ones', () => {
  const first = copy(7);
  expect(bestCandidate([copy(null), copy(9, 0), first, copy(7), copy(8, null)], 10)).toBe(first);
  expect(bestCandidate([copy(9, 0)], 10)).toBeNull();
});

describe('classifyOpenError', () => {
  it.each([
    new Error('file is not a database'),
    Object.assign(new Error('open failed'), { code: 'SQLITE_CORRUPT' }),
    new Error('Error code 26: no such luck'),
    'code: 11',
    'Database disk image is malformed',
    new Error('table blocks has no column named day_key'),
    new Error('attempt to write a readonly database'),
  ])('sees damage in %o', (error) => expect(classifyOpenError(error)).toBe('corrupt'));

  it.each([new Error('database is locked'), 'code 110', 'encode 11', undefined])(
    'sees none in %o',
    (error) => expect(classifyOpenError(error)).toBe('transient'),
  );
});

it('knows a database that was set aside by its name', () => {
  expect(setAsideTime('ruvo-unreadable-1700000000000.db')).toBe(1_700_000_000_000);
  expect(setAsideTime('ruvo-unreadable-17.db-wal')).toBeNull();
  expect(setAsideTime('ruvo.db')).toBeNull();
});

describe('planBackup', () => {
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
    ['gives up a copy from the future first', 5, fresh, copy(now + DAY_MS), 'rotate'],
  ])('%s', (_, noteCount, newest, second, plan) => {
    expect(planBackup(noteCount, newest, second, now)).toBe(plan);
  });
});
