import { describe, expect, it } from 'vitest';
import { inTimeZones } from '@/testing/inTimeZones';
import {
  backupFileName,
  backupsToPrune,
  backupTime,
  isBackupDue,
  lastBackupText,
  sortBackups,
} from './backupTimes';

const WEEK = 7 * 24 * 60 * 60 * 1000;

inTimeZones(() => {
  it('names a backup by its local time, and reads it back', () => {
    const time = new Date(2026, 2, 3, 9, 5).getTime();
    expect(backupFileName(time)).toBe('Vellumary Backup 2026-03-03 0905.json');
    expect(backupTime(backupFileName(time))?.getTime()).toBe(time);
  });

  it('says yesterday also when the clocks changed that night', () => {
    for (const [month, day] of [
      [2, 29],
      [9, 25],
      [10, 1],
      [3, 5],
    ] as const) {
      const lateEvening = new Date(2026, month, day, 23, 59).getTime();
      const evening = new Date(2026, month, day + 1, 23, 58).getTime();
      expect(lastBackupText(lateEvening, 'Here', evening)).toMatch(/^Last backup yesterday at 1?/);
      expect(lastBackupText(evening, 'Here', evening)).toMatch(/^Last backup today at /);
    }
  });
});

describe('backup names', () => {
  const names = Array.from(
    { length: 10 },
    (_, day) => `Vellumary Backup 2026-03-1${day} 0905.json`,
  );
  const others = [
    'Vellumary Backup of May.json',
    'Vellumary Backup 2026-02-30 0905.json',
    'a.json',
  ];

  it('lists backups newest first, and deletes the oldest beyond eight', () => {
    expect(sortBackups([...others, ...names])).toEqual(names.toReversed());
    const latest = new Date(2026, 2, 19, 9, 5).getTime();
    expect(backupsToPrune([...names, ...others], latest)).toEqual([names[1], names[0]]);
  });

  it('keeps the newest backup when the clock is behind, and deletes those with later times', () => {
    const madeAt = new Date(2026, 2, 10, 9, 5).getTime();
    expect(backupsToPrune(names, madeAt)).toEqual([names[3], names[2]]);
    expect(backupsToPrune(names, madeAt - WEEK * 9)).toEqual([names[2], names[1], names[0]]);
  });
});

it('is due after a week, and when the last backup lies in the future', () => {
  const due = [null, 0, 1, WEEK + 60_000, WEEK + 60_001].map((lastAt) => isBackupDue(lastAt, WEEK));
  expect(due).toEqual([true, true, false, false, true]);
});

it('gives the date of an older backup', () => {
  const [at, now] = [new Date(2026, 2, 3).getTime(), new Date(2026, 2, 9).getTime()];
  const inBritain = { locale: 'en-GB' };
  expect(lastBackupText(at, 'On this phone', now, inBritain)).toBe(
    'Last backup 3 Mar · On this phone',
  );
  expect(lastBackupText(at, 'Google Drive', now, { ...inBritain, isMissed: true })).toBe(
    'No backup since 3 Mar · Google Drive',
  );
  expect(lastBackupText(null, 'On this phone', now)).toBe('No backup yet · On this phone');
});
