// When backups are due, their names, and the text in the settings about the last one.

import type { Millis } from '@/model/records';
import { addDays, dayKeyFor, isValidDayKey, parseDayKey } from '@/model/time/dayKey';
import { formatShortDaySeen, formatTime } from '@/model/time/formatDay';
import { ageOf, DAY_MS } from '../copies/ageOf';
import type { StoredBackup } from './backupStore';

export const BACKUP_EVERY_MS: Millis = 7 * DAY_MS;
/** How many backups a place keeps. */
const BACKUP_KEEP = 8;

const BACKUP_NAME = /^Vellumary Backup (\d{4}-\d{2}-\d{2}) ([01]\d|2[0-3])([0-5]\d)\.json$/;

/**
 * The name of a backup, with its time to the minute.
 *
 *     backupFileName(Date.now()) // 'Vellumary Backup 2026-03-03 0905.json'
 */
export function backupFileName(moment: Millis): string {
  const time = new Date(moment);
  const twoDigits = (part: number) => String(part).padStart(2, '0');
  const clock = twoDigits(time.getHours()) + twoDigits(time.getMinutes());
  return `Vellumary Backup ${dayKeyFor(moment)} ${clock}.json`;
}

/** The local time in a backup's name; null for any other name. */
export function backupTime(name: string): Date | null {
  const [, dayKey = '', hours, minutes] = BACKUP_NAME.exec(name) ?? [];
  if (!isValidDayKey(dayKey)) return null;
  const time = parseDayKey(dayKey);
  time.setHours(Number(hours), Number(minutes));
  return time;
}

/** The backups among the names, newest first. */
export function sortBackups(names: readonly string[]): string[] {
  return names
    .filter((name) => backupTime(name))
    .sort()
    .reverse();
}

/**
 * The backups to delete after one was made at `madeAt`, which itself always stays. Backups with a later time
 * come from a clock that was wrong then, or is now, so they go first. Other files are never among them.
 */
export function backupsToPrune(
  names: readonly string[],
  madeAt: Millis,
  keep = BACKUP_KEEP,
): string[] {
  const made = backupFileName(madeAt);
  // Names have local times, and another time zone may be up to a day ahead of this one.
  const latest = backupFileName(madeAt + DAY_MS);
  const others = sortBackups(names).filter((name) => name !== made);
  const isAhead = (name: string) => name > latest;
  return [...others.filter((name) => !isAhead(name)), ...others.filter(isAhead)].slice(keep - 1);
}

/** The newest backup of each device. Sync doesn't transfer photos, so only that device's backups have them. */
export function newestOfEach(backups: readonly StoredBackup[]): readonly string[] {
  const newest = new Map<string | undefined, string>();
  for (const { name, device } of backups) {
    if (name > (newest.get(device) ?? '')) newest.set(device, name);
  }
  return [...newest.values()];
}

/** A lost device's photos may only be in its last backup, so that one stays for a year. */
export const isOutdated = (name: string, now: Millis): boolean =>
  ageOf(backupTime(name)?.getTime() ?? null, now) >= 365 * DAY_MS;

export function isBackupDue(lastAt: Millis | null, now: Millis): boolean {
  return ageOf(lastAt, now) >= BACKUP_EVERY_MS;
}

/**
 * 'Last backup yesterday at 9:05 · On this phone', or 'No backup since 3 Mar · …' when the next one is
 * missing.
 */
export function lastBackupText(
  at: Millis | null,
  place: string,
  now: Millis = Date.now(),
  { isMissed = false, locale }: { readonly isMissed?: boolean; readonly locale?: string } = {},
): string {
  if (at === null) return `No backup yet · ${place}`;
  return `${isMissed ? 'No backup since' : 'Last backup'} ${dayAndTime(at, now, locale)} · ${place}`;
}

function dayAndTime(at: Millis, now: Millis, locale?: string): string {
  const today = dayKeyFor(now);
  if (dayKeyFor(at) === today) return `today at ${formatTime(at)}`;
  if (dayKeyFor(at) === addDays(today, -1)) return `yesterday at ${formatTime(at)}`;
  return formatShortDaySeen(today, dayKeyFor(at), locale);
}
