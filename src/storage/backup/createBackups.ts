import { settingsForBackup } from '@/model/exchange/settingsKinds';
import { reviveRestored } from '@/model/exchange/tombstone';
import type { Millis } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import type { OnAppState } from '@/platform/appState/types';
import { now } from '@/platform/clock';
import type { Files, ReadText } from '@/platform/files/types';
import type { Permit } from '@/platform/permit';
import { photoFiles } from '@/platform/photos/photoFiles';
import type { ShareFile } from '@/platform/shareFile/types';
import { useNotes } from '@/state/useNotes';
import { countNotes } from '../database/writePlan';
import { type BackupStore, deviceBackups } from './backupStore';
import { backupFileName, backupsToPrune, isBackupDue, sortBackups } from './backupTimes';
import { mergeBackup } from './mergeBackup';
import { BackupError, parseBackup } from './parseBackup';
import type { RestoreReport } from './restoreReport';
import { takeOutPhotos } from './takeOutPhotos';
import { writeBackup } from './writeBackup';

type Platform = {
  readonly files: Files;
  /** What the place of these files is called. */
  readonly placeName?: string;
  readonly shareFile: ShareFile;
  readonly onAppState: OnAppState;
  /** The cloud drive, when the user keeps backups there. */
  readonly cloudStore?: () => BackupStore | null;
  /** Does what brings notes, so that other devices can tell them from notes that were written here. */
  readonly bring: <T>(change: () => T) => Promise<T>;
};

/** Makes whole backups of the notes, and brings them back. */
export function createBackups(platform: Platform) {
  const { files, placeName, shareFile, onAppState, cloudStore, bring } = platform;
  const here = deviceBackups(files, placeName);
  let running: Promise<void> | null = null;

  const currentStore = (): BackupStore => cloudStore?.() ?? here;
  const { photoBase64, photoExists, writePhotoBase64 } = photoFiles(files);
  const readPhoto = (file: string) => photoBase64(file).catch(() => null);

  /** Writes a backup to the current place, keeps the newest there, and gives the place's label. */
  async function backUpNow(): Promise<string> {
    if (running) throw new Error('A backup is already running.');
    const store = currentStore();
    const exportedAt = now();
    await writeTo(store, exportedAt);
    await removeOldBackups(store, exportedAt).catch(() => {});
    useNotes.getState().updateSettings({ lastBackupAt: exportedAt });
    return store.label;
  }

  async function writeTo(store: BackupStore, exportedAt: Millis): Promise<void> {
    const { data, settings } = useNotes.getState();
    const content = {
      data,
      exportedAt,
      settings: settingsForBackup(settings),
      ...(store.carriesPhotos ? { readPhoto } : { compact: true }),
    };
    running = store.write(backupFileName(exportedAt), (write) => writeBackup(content, write));
    try {
      await running;
    } finally {
      running = null;
    }
  }

  /**
   * Before a restore touches anything, what is here becomes a backup of its own on this phone. No older
   * one gives way to it: that may be the very one that is being restored.
   */
  async function keepWhatIsHere(): Promise<void> {
    await running?.catch(() => {});
    if (countNotes(useNotes.getState().data) > 0) await writeTo(here, now());
  }

  /**
   * Makes a backup before everything here is erased. With syncing on, a copy stays on this phone: that is
   * where Restore looks afterwards.
   */
  async function backUpForReset(): Promise<string> {
    await running?.catch(() => {});
    if (!cloudStore?.()) return backUpNow();
    await writeTo(here, now());
    return backUpNow().catch(() => here.label);
  }

  /** Makes a backup when one is due: now, and whenever the user leaves the application. */
  function startAutoBackup(): () => void {
    const backUpWhenDue = () => {
      const { data, settings } = useNotes.getState();
      const { backupAuto, onboarded, lastBackupAt } = settings;
      if (!backupAuto || !onboarded || !isBackupDue(lastBackupAt, now())) return;
      // A failure is silent, and the next occasion tries again.
      if (countNotes(data) > 0) backUpNow().catch(() => {});
    };
    backUpWhenDue();
    return onAppState((state) => {
      if (state === 'background') backUpWhenDue();
    });
  }

  /** Hands the user one file with everything in it, photos too. */
  function shareBackup(permit: Permit): Promise<void> {
    const { data, settings } = useNotes.getState();
    const exportedAt = now();
    const file = {
      name: `Vellumary Backup ${todayKey(exportedAt)}.json`,
      mimeType: 'application/json',
    };
    const content = { data, exportedAt, settings: settingsForBackup(settings), readPhoto };
    return shareFile(file, (write) => writeBackup(content, write), permit);
  }

  async function listBackups(): Promise<{ store: BackupStore; names: string[] }> {
    const store = currentStore();
    return { store, names: sortBackups(await store.list()) };
  }

  async function restoreBackup(store: BackupStore, name: string): Promise<RestoreReport> {
    const text = await store.read(name);
    if (text === null) throw new BackupError('That backup couldn’t be read.');
    return importBackup(async (take) => take(text));
  }

  /**
   * Adds what a backup holds to the notes. A file that is no backup, or a damaged one, fails with a
   * `BackupError` before anything changes. One that is cut off in the middle can be started anew.
   */
  async function importBackup(read: ReadText): Promise<RestoreReport> {
    const backup = parseBackup(await takeOutPhotos(read));
    await keepWhatIsHere();
    const photosLost = await restorePhotos(read, backup.photos);
    return bring(() => {
      const { data, settings, importBackup } = useNotes.getState();
      const { data: merged, counts } = mergeBackup(data, backup);
      const revived = reviveRestored(data, merged, settings.syncTombstones, now());
      const preferences = importBackup(revived, backup.settings);
      return { ...counts, repaired: backup.repaired, photosLost, preferences };
    });
  }

  /** Writes the photos that are missing here, and tells how many of them couldn't be written. */
  async function restorePhotos(read: ReadText, photos: readonly string[]): Promise<number> {
    const missing = new Set<string>();
    for (const file of photos) if (!(await photoExists(file))) missing.add(file);
    if (missing.size === 0) return 0;
    await takeOutPhotos(read, async (file, content) => {
      if (!missing.has(file)) return;
      // One that fails leaves the others their chance.
      const isWritten = writePhotoBase64(file, content).then(
        () => true,
        () => false,
      );
      if (await isWritten) missing.delete(file);
    });
    return missing.size;
  }

  return {
    currentPlace: () => currentStore().label,
    backUpNow,
    backUpForReset,
    startAutoBackup,
    shareBackup,
    listBackups,
    restoreBackup,
    importBackup,
  };
}

async function removeOldBackups(store: BackupStore, madeAt: Millis): Promise<void> {
  const old = backupsToPrune(await store.list(), madeAt);
  for (const name of old) await store.remove(name).catch(() => {});
}
