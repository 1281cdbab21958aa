import { useNotes } from '@/state/useNotes';
import { backUpForReset } from '@/storage/backups';
import { syncNow } from '@/storage/cloudSync';
import { ask } from '@/ui/dialog/dialog';
import { tellOfFreshStart, wipe } from './wipe';

/** Resets this phone alone. */
export async function resetPhone(): Promise<void> {
  // Notes that aren't in the cloud yet would be left only in the backup.
  if (useNotes.getState().settings.syncProvider !== null) await syncNow({ anew: true });
  const place = await backUpForReset().catch(() => null);
  if (place !== null) {
    await wipe();
    tellOfFreshStart(`Fresh start. Your old notes are backed up (${place}).`, 4000);
    return;
  }
  const answer = await ask(
    'Couldn’t save a backup first',
    'Reset anyway? Your notes can’t be brought back.',
    [
      { label: 'Cancel', kind: 'cancel' },
      { label: 'Reset Without a Backup', kind: 'destructive' },
    ],
  );
  if (answer === 'Reset Without a Backup') await wipe();
}
