import { finishEdit } from '@/editor/edits/editSession';
import { now } from '@/platform/clock';
import { useNotes } from '@/state/useNotes';
import { backUpForReset } from '@/storage/backups';
import { syncNow } from '@/storage/cloudSync';
import { clearForCloudReset, undoCloudReset } from '@/storage/sync/cloudReset';
import { useSyncStatus } from '@/storage/sync/syncStatus';
import { tell } from '@/ui/dialog/dialog';
import { tellOfFreshStart, wipe } from './wipe';

/**
 * Resets this device, the cloud and every other device. The backup is made after a sync, so that it
 * includes what other devices have written.
 */
export async function resetEverywhere(cloud: string): Promise<void> {
  if (!(await syncs())) return tellOfFailedSync(cloud);
  const place = await backUpForReset().catch(() => null);
  if (place === null) {
    return tell(
      'Nothing was reset',
      'Vellumary couldn’t save a backup first, so it left everything as it is.',
    );
  }
  const before = useNotes.getState();
  useNotes.setState(clearForCloudReset(before.data, before.settings, now()));
  if (!(await syncs())) {
    useNotes.setState(undoCloudReset(before, useNotes.getState(), now()));
    return tellOfFailedSync(cloud);
  }
  await wipe();
  tellOfFreshStart(
    `Fresh start, here and in ${cloud}. Your old notes are backed up (${place}).`,
    5000,
  );
}

/**
 * Syncs, and returns whether that worked. A sync that is running may have read the notes already,
 * so this waits for a new one.
 */
async function syncs(): Promise<boolean> {
  // Ends the edit: while a note is written, changes from other devices wait, and so would the
  // deletion.
  finishEdit();
  await syncNow({ anew: true });
  return useSyncStatus.getState().state === 'idle';
}

function tellOfFailedSync(cloud: string): Promise<void> {
  const { message = 'Try again when you’re online.' } = useSyncStatus.getState();
  return tell(
    'Nothing was reset',
    `Vellumary couldn’t sync with ${cloud}, so it left everything as it is. ${message}`,
  );
}
