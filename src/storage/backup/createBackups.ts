import { settingsForBackup } from '@/model/exchange/settingsKinds';
import { reviveRestored } from '@/model/exchange/tombstone';
import { valuesOf } from '@/model/layeredMap';
import type { Millis } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import type { OnAppState } from '@/platform/appState/types';
import { after, now } from '@/platform/clock';
import type { Files, ReadText } from '@/platform/files/types';
import type { Permit } from '@/platform/permit';
import { photoFiles } from '@/platform/photos/photoFiles';
import type { ShareFile } from '@/platform/shareFile/types';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { ageOf } from '../copies/ageOf';
import { countNotes } from '../database/writePlan';
import { type BackupStore, deviceBackups, type StoredBackup } from './backupStore';
import {
  BACKUP_EVERY_MS,
  backupFileName,
  backupsToPrune,
  backupTime,
  isBackupDue,
  isOutdated,
  newestOfEach,
  sortBackups,
} from './backupTimes';
import { mergeBackup } from './mergeBackup';
import { BackupError, parseBackup } from './parseBackup';
import type { RestoreReport } from './restoreReport';
import { takeOutPhotos } from './takeOutPhotos';
import { PhotoLost, type UnsentBackup, unsentBackups } from './unsentBackup';
import { referencedPhotos, writeBackup } from './writeBackup';

/** When the user asks for a backup, an interrupted upload continues only if it is younger than this. */
const ASKED_AGAIN_MS: Millis = 60 * 60_000;
/** After a failure. Leaving the application tries again as well. */
const RETRY_MS: Millis = 15 * 60_000;

type Platform = {
  readonly files: Files;
  /** The user's word for where these files are, such as "On this phone". */
  readonly placeName?: string;
  readonly shareFile: ShareFile;
  readonly onAppState: OnAppState;
  /** The cloud drive, when the user keeps backups there. */
  readonly cloudStore?: () => BackupStore | null;
  /** Signs in to the cloud drive, if that has not happened since the start. */
  readonly openCloud?: () => Promise<unknown>;
  /** Runs a change that adds notes from a backup. Sync must not take them for notes written on this device. */
  readonly bring: <T>(change: () => T) => Promise<T>;
};

/** Makes whole backups of the notes, and brings them back. */
export function createBackups(platform: Platform) {
  const { files, placeName, shareFile, onAppState, cloudStore, openCloud, bring } = platform;
  const deviceStore = deviceBackups(files, placeName);
  let running: Promise<unknown> | null = null;

  const currentStore = (): BackupStore => cloudStore?.() ?? deviceStore;
  const { photoBase64, photoExists, writePhotoBase64 } = photoFiles(files);
  const readPhoto = (file: string) => photoBase64(file).catch(() => null);
  const unsent = unsentBackups(files, { exists: photoExists, read: readPhoto });

  /**
   * Writes a backup to the current store, deletes the oldest there, and resolves to the store's label. An
   * interrupted upload continues unless it is older than `maxAge`.
   */
  async function backUpNow(maxAge = ASKED_AGAIN_MS): Promise<string> {
    if (running) throw new Error('A backup is already running.');
    const store = currentStore();
    const writing = store.carriesPhotos ? uploadTo(store, maxAge) : writeTo(store, now());
    const exportedAt = await runAlone(writing);
    await removeOldBackups(store, exportedAt).catch(() => {});
    useNotes.getState().updateSettings({ lastBackupAt: exportedAt });
    return store.label;
  }

  async function runAlone(writing: Promise<Millis>): Promise<Millis> {
    running = writing;
    try {
      return await writing;
    } finally {
      running = null;
    }
  }

  const contentAt = (exportedAt: Millis) => {
    const { data, settings } = useNotes.getState();
    return { data, exportedAt, settings: settingsForBackup(settings) };
  };

  async function writeTo(store: BackupStore, exportedAt: Millis): Promise<Millis> {
    const content = { ...contentAt(exportedAt), compact: true };
    await store.write(backupFileName(exportedAt), (write) => writeBackup(content, write));
    return exportedAt;
  }

  async function uploadTo(store: BackupStore, maxAge: Millis): Promise<Millis> {
    await openCloud?.();
    const { syncAccount, syncDevice } = useNotes.getState().settings;
    const begun = await unsent.find(syncAccount);
    const isRecent = begun && ageOf(begun.exportedAt, now()) <= maxAge;
    const send = async ({ exportedAt, produce, kept }: UnsentBackup) => {
      await store.write(backupFileName(exportedAt), produce, { ...kept, device: syncDevice });
      await unsent.forget();
      return exportedAt;
    };
    try {
      return await send(isRecent ? begun : await unsent.begin(contentAt(now()), syncAccount));
    } catch (error) {
      if (!(error instanceof PhotoLost)) throw error;
      // One damaged photo must not keep the notes and all other photos from being backed up.
      return send(await unsent.begin(contentAt(now()), syncAccount, { tryPhotos: true }));
    }
  }

  /**
   * Makes a backup of the current notes on this phone before a restore changes them. It deletes no older
   * backup: that may be the very one that is being restored.
   */
  async function keepWhatIsHere(): Promise<void> {
    if (countNotes(useNotes.getState().data) === 0) return;
    // Don't wait for a running upload: it can take minutes, and writes no backup on this phone.
    if (currentStore().carriesPhotos) {
      await writeTo(deviceStore, now());
      return;
    }
    await running?.catch(() => {});
    await runAlone(writeTo(deviceStore, now()));
  }

  /**
   * Makes a backup before everything here is erased. With syncing on, a copy stays on this phone: that is
   * where Restore looks afterwards.
   */
  async function backUpForReset(): Promise<string> {
    await running?.catch(() => {});
    if (!cloudStore?.()) return backUpNow();
    const place = await backUpNow(0).catch(() => deviceStore.label);
    // The upload can take minutes, and the user may go on writing. So make the backup on this device last, and make it
    // again if the notes have changed meanwhile.
    for (;;) {
      const { data } = useNotes.getState();
      await runAlone(writeTo(deviceStore, now()));
      if (useNotes.getState().data === data) return place;
    }
  }

  /**
   * Makes a backup if one is due, now and whenever the user leaves the application. It also continues any
   * interrupted upload, even one that the user had asked for.
   */
  function startAutoBackup(): () => void {
    let cancelRetry = () => {};
    const isDue = () => {
      const { data, settings } = useNotes.getState();
      const { backupAuto, onboarded, lastBackupAt } = settings;
      return backupAuto && onboarded && isBackupDue(lastBackupAt, now()) && countNotes(data) > 0;
    };
    const isUnsent = async () =>
      (await unsent.find(useNotes.getState().settings.syncAccount)) !== null;
    const backUpWhenDue = async () => {
      cancelRetry();
      if (running || !(isDue() || (await isUnsent()))) return;
      await backUpNow(BACKUP_EVERY_MS).catch(() => {
        cancelRetry = after(RETRY_MS, backUpWhenDue);
      });
    };
    void backUpWhenDue();
    const stop = onAppState((state) => {
      if (state === 'background') void backUpWhenDue();
    });
    return () => {
      cancelRetry();
      stop();
    };
  }

  /** Hands the user one file with everything in it, photos too. */
  function shareBackup(permit: Permit): Promise<void> {
    const exportedAt = now();
    const file = {
      name: `Vellumary Backup ${todayKey(exportedAt)}.json`,
      mimeType: 'application/json',
    };
    const content = { ...contentAt(exportedAt), readPhoto };
    return shareFile(file, (write) => writeBackup(content, write), permit);
  }

  async function listBackups(): Promise<{ store: BackupStore; names: string[] }> {
    const store = currentStore();
    return { store, names: sortBackups(namesOf(await store.list())) };
  }

  async function restoreBackup(store: BackupStore, name: string): Promise<RestoreReport> {
    const read = await store.read(name);
    if (!read) throw new BackupError('That backup couldn’t be read.');
    // Write the photos at once: to read them after the notes, hundreds of megabytes would be downloaded again.
    const text = await takeOutPhotos(read, (file, content) =>
      writePhotoBase64(file, content).catch(() => {}),
    );
    const stored = await store.list().catch(() => []);
    const others = newestOfEach(stored).filter((other) => other !== name);
    return addBackup(
      text,
      read,
      others.map((other) => async (take) => (await store.read(other))?.(take)),
    );
  }

  /**
   * Adds what a backup holds to the notes. A file that is no backup, or a damaged one, fails with a
   * `BackupError` before anything changes. An interrupted import can simply be repeated.
   */
  const importBackup = async (read: ReadText): Promise<RestoreReport> =>
    addBackup(await takeOutPhotos(read), read, []);

  /**
   * Photos that the backup lacks come from `others`: they were taken on another device, or later, and sync has brought
   * their notes without them.
   */
  async function addBackup(
    text: string,
    read: ReadText,
    others: readonly ReadText[],
  ): Promise<RestoreReport> {
    const backup = parseBackup(text);
    await keepWhatIsHere();
    const photosLost = await restorePhotos(read, backup.photos);
    const photos = [...referencedPhotos(backup), ...photosHere()];
    for (const other of others) await restorePhotos(other, photos).catch(() => {});
    useUI.getState().tellOfPhotos();
    return bring(() => {
      const { data, settings, importBackup } = useNotes.getState();
      const { data: merged, counts } = mergeBackup(data, backup, settings.syncTombstones);
      const revived = reviveRestored(data, merged, settings.syncTombstones, now());
      const preferences = importBackup(revived, backup.settings);
      return { ...counts, repaired: backup.repaired, photosLost, preferences };
    });
  }

  function photosHere(): readonly string[] {
    const { data, settings } = useNotes.getState();
    const { blocks, pages } = data;
    return referencedPhotos({ blocks: valuesOf(blocks), pages: Object.values(pages), settings });
  }

  /** Writes the photos that are missing here, and resolves to the number that couldn't be written. */
  async function restorePhotos(read: ReadText, photos: readonly string[]): Promise<number> {
    const missing = new Set<string>();
    for (const file of photos) if (!(await photoExists(file))) missing.add(file);
    if (missing.size === 0) return 0;
    await takeOutPhotos(read, async (file, content) => {
      if (!missing.has(file)) return;
      // A photo that fails must not stop the others.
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
    /** An upload with many photos takes minutes, and may have begun by itself. */
    isBackingUp: () => running !== null,
    backUpNow,
    backUpForReset,
    /** Must be called after a reset: an unsent backup holds the text of all notes. */
    forgetUnsent: unsent.forget,
    startAutoBackup,
    shareBackup,
    listBackups,
    restoreBackup,
    importBackup,
  };
}

const namesOf = (backups: readonly StoredBackup[]) => backups.map(({ name }) => name);

async function removeOldBackups(store: BackupStore, madeAt: Millis): Promise<void> {
  const stored = await store.list();
  const names = namesOf(stored);
  const old = backupsToPrune(names, madeAt);
  // This device's clock may have jumped ahead by years, and then every backup would seem outdated. So measure their
  // age at the time of the previous backup.
  const before = sortBackups(names).find((name) => name !== backupFileName(madeAt));
  const time = Math.min(madeAt, backupTime(before ?? '')?.getTime() ?? madeAt);
  const newest = newestOfEach(stored);
  for (const name of old) {
    const mayBeNeeded = newest.includes(name) && !isOutdated(name, time);
    if (!mayBeNeeded) await store.remove(name).catch(() => {});
  }
}
