// Backups, exports and imports of all notes. Each task shows how it went, and changes nothing when
// it fails. One that asks the user first calls `begin` when its work starts.

import { phoneLocale } from '@/model/text/phoneLocale';
import { todayKey } from '@/model/time/dayKey';
import { formatTime, otherYear } from '@/model/time/formatDay';
import { device } from '@/platform/device';
import type { Permit } from '@/platform/permit';
import { pickTextFile } from '@/platform/pickFile';
import { shareFile } from '@/platform/shareFile';
import { useNotes } from '@/state/useNotes';
import { CloudFull } from '@/storage/backup/backupStore';
import { backupTime } from '@/storage/backup/backupTimes';
import { offerPreferences } from '@/storage/backup/offerPreferences';
import { BackupError } from '@/storage/backup/parseBackup';
import { type RestoreReport, restoreReport } from '@/storage/backup/restoreReport';
import * as backups from '@/storage/backups';
import { toMarkdown } from '@/storage/export/markdownExport';
import { retrySaves } from '@/storage/persistence';
import { shareSetAside } from '@/storage/shareSetAside';
import { useSyncStatus } from '@/storage/sync/syncStatus';
import { askPermit } from '@/surfaces/pageLock/askPermit';
import { ask, tell } from '@/ui/dialog/dialog';
import { pickFrom } from '../pick';

const LATER = 'Nothing was changed. Try again in a moment.';

const isHere = (place: string) => place === device.placeName;

export async function backUp(begin: () => void): Promise<void> {
  if (backups.isBackingUp()) {
    return tell(
      'Already backing up',
      'With many photos that takes a while. It goes on by itself whenever Vellumary is open.',
    );
  }
  begin();
  try {
    const place = await backups.backUpNow();
    await tell('Backed up', `Saved ${isHere(place) ? device.place : `to ${place}`}.`);
  } catch (error) {
    // The backup began with a sync, which may know the reason: the user must sign in again.
    const { message = 'Try again in a moment.' } = useSyncStatus.getState();
    const why = error instanceof CloudFull ? error.message : message;
    await tell('Couldn’t back up just now', `Your notes are safe ${device.place}. ${why}`);
  }
}

export async function restore(begin: () => void): Promise<void> {
  const found = await backups.listBackups().catch(() => null);
  if (!found) return tell('Couldn’t read backups', LATER);
  const { store, names } = found;
  if (names.length === 0) {
    const place = isHere(store.label) ? device.place : `in ${store.label}`;
    return tell('No backups yet', `There are no backups ${place}.`);
  }
  const chosen = await pickFrom('Restore from a backup', names.map(backupLabel));
  const name = names[chosen ?? -1];
  if (name === undefined) return;
  const answer = await ask(
    'Restore this backup?',
    'It adds anything that’s missing. Nothing here is replaced or deleted.',
    [{ label: 'Cancel', kind: 'cancel' }, { label: 'Restore' }],
  );
  if (answer === 'Cancel') return;
  begin();
  await addFromBackup(() => backups.restoreBackup(store, name), {
    done: 'Backup restored',
    failed: 'Couldn’t restore',
    why: LATER,
  });
}

export async function importBackup(begin: () => void): Promise<void> {
  const words = {
    done: 'Backup imported',
    failed: 'Couldn’t import',
    why: 'The file couldn’t be read.',
  };
  const read = await pickTextFile().catch(() => undefined);
  if (read === undefined) return tell(words.failed, words.why);
  if (!read) return;
  begin();
  await addFromBackup(() => backups.importBackup(read), words);
}

/** 'Mon, 2 Mar, 09:05', with the year when it isn't this one */
function backupLabel(name: string): string {
  const time = backupTime(name);
  if (!time) return name;
  const day = time.toLocaleDateString(phoneLocale(), DAY) + otherYear(time, new Date());
  return `${day}, ${formatTime(time.getTime())}`;
}

const DAY = { weekday: 'short', day: 'numeric', month: 'short', calendar: 'gregory' } as const;

type Words = { readonly done: string; readonly failed: string; readonly why: string };

async function addFromBackup(work: () => Promise<RestoreReport>, words: Words): Promise<void> {
  let report: RestoreReport;
  try {
    report = await work();
  } catch (error) {
    return tell(words.failed, error instanceof BackupError ? error.message : words.why);
  }
  if (await retrySaves()) await tell(words.done, restoreReport(report, device.itself));
  else {
    await tell(
      'Not saved yet',
      `Everything from the backup is here, but ${device.itself} has no room for it. Free up some space, and keep Vellumary open until then.`,
    );
  }
  await offerPreferences(report.preferences);
}

export function exportMarkdown(begin: () => void): Promise<void> {
  const file = { name: `Vellumary ${todayKey()}.md`, mimeType: 'text/markdown' };
  return exportAll(begin, (permit) =>
    shareFile(file, (write) => write(toMarkdown(useNotes.getState().data)), permit),
  );
}

export const exportBackup = (begin: () => void): Promise<void> =>
  exportAll(begin, backups.shareBackup);

async function exportAll(
  begin: () => void,
  share: (permit: Permit) => Promise<void>,
): Promise<void> {
  const permit = await askPermit('all notes');
  if (!permit) return;
  begin();
  await share(permit).catch(() =>
    tell('Couldn’t export', 'Your notes are safe. Try exporting again.'),
  );
}

export async function shareKept(): Promise<void> {
  // The unreadable notes may include a locked page.
  const permit = await askPermit('all notes');
  if (permit) await shareSetAside(permit).catch(() => tell('Couldn’t share', LATER));
}
