import { flag, mapOf, maybe, text, time } from './fields';
import { deviceOnly, ownRow, preference } from './setting';

/** Syncing and backups. */
export const copySettings = {
  syncProvider: deviceOnly(maybe(text())),
  syncAccount: deviceOnly(maybe(text())),
  syncICloudId: deviceOnly(maybe(text())),
  syncDevice: deviceOnly(text()),
  syncLastAt: deviceOnly(maybe(time())),
  /** When the user was last told that notes no longer sync. */
  syncMissedAt: deviceOnly(maybe(time())),
  /** When notes from elsewhere, the cloud or a backup, were last merged into these. */
  syncMergedAt: deviceOnly(maybe(time())),
  /** Id to deletion time of everything that was deleted, so that nothing brings it back. */
  syncTombstones: ownRow(deviceOnly(mapOf(time()))),

  backupAuto: preference(flag(false)),
  lastBackupAt: deviceOnly(maybe(time())),
};
