import { finishEdit } from '@/editor/edits/editSession';
import { useNotes } from '@/state/useNotes';
import { disconnect, syncNow } from '@/storage/cloudSync';
import type { SyncProvider } from '@/storage/sync/provider';
import { useSyncStatus } from '@/storage/sync/syncStatus';
import { ask } from '@/ui/dialog/dialog';

/**
 * Offers what can be done with the connected account. With `why`, the dialog also says why notes don't sync. The
 * settings don't need that, since their footer says it.
 */
export async function offerSync({ label }: SyncProvider, why = false): Promise<void> {
  const { ask: isAsking, message } = useSyncStatus.getState();
  const { syncAccount } = useNotes.getState().settings;
  const text = isAsking || why ? message : syncAccount;
  const answer = await ask(label, text ?? '', [
    { label: isAsking ? 'Start Fresh There' : 'Sync Now' },
    { label: 'Turn Off Sync', kind: 'destructive' },
    { label: 'Cancel', kind: 'cancel' },
  ]);
  // Changes from other devices would wait for the end of the edit.
  if (answer !== 'Cancel') finishEdit();
  if (answer === 'Start Fresh There') void syncNow({ startFresh: true });
  if (answer === 'Sync Now') void syncNow({ mayAsk: true });
  if (answer === 'Turn Off Sync') void disconnect();
}
