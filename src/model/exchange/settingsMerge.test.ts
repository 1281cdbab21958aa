import { describe, expect, it } from 'vitest';
import type { Schedule, Starter } from '@/model/records';
import { DEFAULT_SETTINGS, type Settings } from '@/model/settings';
import { frozen } from '@/testing/notes';
import {
  applicablePreferences,
  mergeFromDevice,
  mergeSynced,
  preferencesFrom,
  reviveDeleted,
} from './settingsMerge';

const settings = (fields: Partial<Settings> = {}): Settings =>
  frozen({ ...DEFAULT_SETTINGS, ...fields });
const starter = (id: string, title = ''): Starter => ({ id, name: 'S', title, segments: [] });
const schedule = (id: string, updatedAt: number, title = ''): Schedule => ({
  id,
  title,
  segments: [],
  days: [1],
  createdAt: 1,
  updatedAt,
});

describe('mergeSynced', () => {
  const ids = (count: number, first = 0) =>
    Array.from({ length: count }, (_, i) => `k${first + i}`);

  it('unites collections and keeps the latest handled loose ends', () => {
    const local = settings({
      gemsWon: ['ruby', 'opal'],
      looseEndsHandled: ids(250),
      userStarters: [starter('a', 'Ours')],
    });
    const merged = mergeSynced(local, {
      gemsWon: ['jade', 'ruby'],
      looseEndsHandled: ids(100, 250),
      userStarters: [starter('b'), starter('a', 'Theirs')],
    });
    expect(merged.gemsWon).toEqual(['ruby', 'opal', 'jade']);
    expect(merged.looseEndsHandled).toEqual(ids(300, 50));
    expect(merged.userStarters).toEqual([starter('a', 'Ours'), starter('b')]);
  });

  it('returns the same records when nothing is new', () => {
    const local = settings({
      schedules: [schedule('r', 1)],
      gemsWon: ['ruby'],
    });
    const copy: Settings = JSON.parse(JSON.stringify(local));
    for (const merged of [
      mergeSynced(local, copy),
      mergeSynced(local, {}),
      mergeFromDevice(local, copy, {}),
    ]) {
      for (const [name, value] of Object.entries(merged)) {
        expect(value, name).toBe(local[name as keyof Settings]);
      }
    }
  });
});

describe('restoring a deleted starter', () => {
  it('adds it under a new id, and only once', () => {
    const backup = { userStarters: [starter('gone', 'Trip'), starter('new')] };
    const restore = (local: Settings) =>
      reviveDeleted(local, mergeSynced(local, backup), { gone: 5 }).userStarters;
    const first = restore(settings());
    expect(first.map(({ title }) => title)).toEqual(['Trip', '']);
    expect(first[0]?.id).not.toBe('gone');
    expect(first[1]?.id).toBe('new');
    const local = settings({ userStarters: first });
    expect(restore(local)).toEqual(first);
  });
});

describe('mergeFromDevice', () => {
  it('takes newer schedules, drops what either side deleted and limits starters', () => {
    const local = settings({
      schedules: [schedule('old', 1, 'Ours'), schedule('same', 2, 'Ours'), schedule('gone', 1)],
      userStarters: Array.from({ length: 15 }, (_, i) => starter(`a${i}`)),
    });
    const merged = mergeFromDevice(
      local,
      {
        schedules: [schedule('old', 2, 'Theirs'), schedule('same', 2, 'Theirs')],
        userStarters: Array.from({ length: 10 }, (_, i) => starter(`b${i}`)),
      },
      { gone: 1 },
    );
    expect(merged.schedules.map(({ id, title }) => `${id} ${title}`)).toEqual([
      'old Theirs',
      'same Ours',
    ]);
    expect(merged.userStarters).toHaveLength(20);
    expect(merged.userStarters[0]?.id).toBe('a5');
  });

  it('keeps the same starters on both devices when one has replaced the oldest with a new one', () => {
    const starters = Array.from({ length: 21 }, (_, i) => starter(`s${i + 10}`));
    const [phone, tablet] = [starters.slice(1), starters.slice(0, 20)].map((userStarters) =>
      settings({ userStarters }),
    ) as [Settings, Settings];
    expect(mergeFromDevice(phone, tablet, {}).userStarters).toEqual(phone.userStarters);
    expect(mergeFromDevice(tablet, phone, {}).userStarters).toEqual(phone.userStarters);
  });
});

describe('preferences of a backup', () => {
  it('are offered where they differ', () => {
    const current = settings({ theme: 'sea' });
    const restored = { theme: 'sea', font: 'system', themeMix: [], gemsWon: ['ruby'] };
    expect(preferencesFrom(current, restored)).toEqual({ font: 'system' });
  });

  it('never lock the application by themselves', () => {
    const offered = { lockRuvo: true, lockHideOutside: false, font: 'system' };
    expect(applicablePreferences(settings(), offered)).toEqual({
      preferences: { font: 'system' },
      turnOnLock: true,
    });
    expect(applicablePreferences(settings({ lockRuvo: true }), offered).turnOnLock).toBe(false);
  });

  it.each([
    [{ reduceMotion: true }, { crazyStyle: true }, { crazyStyle: false }],
    [
      { reduceMotion: true },
      { crazyStyle: true, reduceMotion: false },
      { crazyStyle: true, reduceMotion: false },
    ],
    [{ crazyStyle: true }, { lowSensory: true }, { lowSensory: true, crazyStyle: false }],
  ])('with %j and %j offered become %j', (current, offered, preferences) => {
    expect(applicablePreferences(settings(current), offered).preferences).toEqual(preferences);
  });
});
