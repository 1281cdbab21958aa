import { describe, expect, it } from 'vitest';
import { cleanBackupSettings } from '@/model/exchange/cleanSettings';
import { mergeSynced } from '@/model/exchange/settingsMerge';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { frozen } from '@/testing/notes';
import { NO_PROGRESS } from './crazyProgress';
import { NO_STREAK } from './crazyStreak';

describe('playful settings from elsewhere', () => {
  it.each([
    [
      'crazyStreak',
      { last: '2026-01-01', count: 4 },
      { ...NO_STREAK, last: '2026-01-01', count: 4 },
    ],
    ['crazyStreak', { last: 'never', count: 9, best: 9.5 }, { ...NO_STREAK, count: 9, best: 9 }],
    ['geodes', { shelf: { ruby: 2, opal: 'x' } }, { cracked: 0, shelf: { ruby: 2 } }],
    [
      'crazyProgress',
      { xp: 70, ticks: -1, earned: { first: 5, crit: null }, today: { lists: 2 }, later: 1 },
      {
        ...NO_PROGRESS,
        xp: 70,
        earned: { first: 5 },
        today: { ...NO_PROGRESS.today, lists: 2 },
        later: 1,
      },
    ],
    [
      'crazyWidgets',
      { pair: ['whack'], petSeen: 5, peelDay: '2026-01-01', bests: [] },
      { ...DEFAULT_SETTINGS.crazyWidgets, peelDay: '2026-01-01' },
    ],
  ])('complete %s from %j', (name, value, complete) => {
    expect(cleanBackupSettings({ [name]: value })).toEqual({ [name]: complete });
  });
});

describe('merging', () => {
  const settings = (fields: Partial<Settings>): Settings =>
    frozen({ ...DEFAULT_SETTINGS, ...fields });

  it('takes the better of two records of progress', () => {
    const local = settings({
      crazyStreak: { ...NO_STREAK, last: '2026-03-02', count: 2, best: 5 },
      geodes: { cracked: 3, shelf: { ruby: 1, opal: 4 } },
      crazyProgress: { ...NO_PROGRESS, xp: 10, earned: { first: 5, late: 9 } },
    });
    const merged = mergeSynced(local, {
      crazyStreak: { ...NO_STREAK, last: '2026-03-02', count: 1, best: 9 },
      geodes: { cracked: 1, shelf: { ruby: 2, toString: 1 } },
      crazyProgress: { ...NO_PROGRESS, xp: 11, earned: { late: 7, toString: 3 } },
    });
    expect(merged.crazyStreak).toEqual({ ...NO_STREAK, last: '2026-03-02', count: 2, best: 9 });
    expect(merged.geodes).toEqual({ cracked: 3, shelf: { ruby: 2, opal: 4, toString: 1 } });
    expect(merged.crazyProgress).toMatchObject({
      xp: 11,
      earned: { first: 5, late: 7, toString: 3 },
    });
  });

  it('merges equal progress to the same result on both devices', () => {
    const phone = settings({ crazyProgress: { ...NO_PROGRESS, xp: 50, ticks: 5 } });
    const tablet = settings({ crazyProgress: { ...NO_PROGRESS, xp: 50, lists: 1 } });
    expect(mergeSynced(phone, tablet)).toEqual(mergeSynced(tablet, phone));
  });

  it('ignores a damaged streak with a later date', () => {
    const local = settings({
      crazyStreak: { ...NO_STREAK, last: '2026-03-02', count: 2, best: 5 },
    });
    const damaged = cleanBackupSettings({ crazyStreak: { last: '2099-01-01', count: 'x' } });
    expect(mergeSynced(local, damaged).crazyStreak).toBe(local.crazyStreak);
  });
});
