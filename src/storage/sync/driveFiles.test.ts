import { expect, it } from 'vitest';
import { deviceFileName, driveFilesToRead, LEGACY_FILE, sameAccount } from './driveFiles';

const DAY_MS = 24 * 60 * 60 * 1000;
const NOW = 500 * DAY_MS;

it('reads the newest file, and those that are up to 60 days older', () => {
  const file = (name: string, days: number) => ({
    id: name,
    name,
    modifiedAt: NOW - days * DAY_MS,
  });
  const phone = file(deviceFileName('pho ne/1'), 59);
  expect(phone.name).toBe('vellumary-sync-phone1.json');
  const tablet = file('vellumary-sync-tablet.json', 61);
  const [legacy, copy] = [file(LEGACY_FILE, 2), file('vellumary-sync-a.json (1)', 1)];
  expect(driveFilesToRead([tablet, phone, copy, legacy])).toEqual([legacy, phone, tablet]);
  expect(driveFilesToRead([tablet, file(LEGACY_FILE, 0)])).toHaveLength(1);
  expect(driveFilesToRead([copy])).toEqual([]);
});

it('compares account names without case and spaces', () => {
  expect(sameAccount(' Ada@Example.com', 'ada@example.com')).toBe(true);
  expect(sameAccount('', ' ')).toBe(false);
  expect(sameAccount(null, null)).toBe(false);
});
