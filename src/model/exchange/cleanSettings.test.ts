import { describe, expect, it } from 'vitest';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { cleanBackupSettings } from './cleanSettings';
import { SYNCED, settingsForBackup } from './settingsKinds';

const text = { id: 's', type: 'text', text: 'Milk' };
const schedule = { id: 'r', title: 'Bins', segments: [text], days: [1], createdAt: 1 };

describe('cleanBackupSettings', () => {
  it('reads all settings of a backup', () => {
    const carried = settingsForBackup(DEFAULT_SETTINGS);
    expect(cleanBackupSettings(JSON.parse(JSON.stringify(carried)))).toEqual(carried);
    expect(Object.keys(carried)).toEqual(expect.arrayContaining([...SYNCED]));
  });

  it.each([
    ['theme', 5],
    ['pagesSort', true],
    ['pagesSort', 'size'],
    ['appearance', 'blue'],
    ['gemsWon', { 0: 'ruby' }],
    ['folderLooks', ['x']],
    ['haptics', 'true'],
    ['typedCardCount', Number.POSITIVE_INFINITY],
    ['syncTombstones', { a: 1 }],
    ['installedAt', 1],
    ['toString', 'x'],
    ['unknown', 1],
  ])('drops %s given as %j', (name, value) => {
    expect(cleanBackupSettings({ [name]: value })).toEqual({});
  });

  it.each([
    ['pagesSort', 'az', 'az'],
    ['pagesSort', null, null],
    ['recentSearches', ['a', 1, null], ['a']],
    [
      'crazyProgress',
      { earned: { first: 5, beyondAllDates: 1e300 } },
      expect.objectContaining({ earned: { first: 5 } }),
    ],
    ['folderLooks', { home: { emoji: '🏠' }, work: null }, { home: { emoji: '🏠' } }],
    ['schedules', [schedule, { ...schedule, title: 'Twice' }], [schedule]],
    [
      'schedules',
      [
        { ...schedule, days: [7] },
        { ...schedule, start: '2023-02-29' },
      ],
      [],
    ],
    [
      'userPresets',
      [{ id: 'p', name: 'P', blocks: [{ title: '', segments: [{ ...text, text: 1 }] }] }],
      [],
    ],
    [
      'userStarters',
      [{ id: 'p', name: 'P', segments: [text] }, 'x'],
      [{ id: 'p', name: 'P', title: '', segments: [text] }],
    ],
  ])('reads %s from %j', (name, value, clean) => {
    expect(cleanBackupSettings({ [name]: value })).toEqual({ [name]: clean });
  });

  it.each([null, [], 'settings'])('finds nothing in %j', (raw) => {
    expect(cleanBackupSettings(raw)).toEqual({});
  });
});
