import { reviveRestored } from '@/model/exchange/tombstone';
import type { NoteData } from '@/model/records';
import { mergeBackup } from '@/storage/backup/mergeBackup';
import { parseBackup } from '@/storage/backup/parseBackup';
import type { Device } from './device.ts';

/** Restores a backup on a device, as the application does. */
export const restoreOn = (
  device: Device,
  text: string,
  then: (before: NoteData, after: NoteData) => void = () => {},
): Promise<void> =>
  device.run((sync) =>
    sync.bring(() => {
      const { data, settings, importBackup } = device.notes();
      const backup = parseBackup(text);
      const merged = mergeBackup(data, backup).data;
      importBackup(
        reviveRestored(data, merged, settings.syncTombstones, Date.now()),
        backup.settings,
      );
      then(data, device.notes().data);
    }),
  );
