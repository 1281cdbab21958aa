// The one place that joins syncing with the platform it runs on.
import { currentAppState, onAppState } from '@/platform/appState';
import { files } from '@/platform/files';
import type { Permit } from '@/platform/permit';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { providerById } from './clouds';
import { flushSaves } from './persistence';
import { createSync } from './sync/createSync';
import { startSyncing } from './sync/startSync';
import { useSyncStatus } from './sync/syncStatus';

const isEditing = () => useUI.getState().editing !== null;
const sync = createSync({
  notes: useNotes,
  files,
  providerById,
  isEditing,
  flushSaves,
  setStatus: (status) => useSyncStatus.setState(status, true),
});
export const { syncNow, disconnect, forgetSyncBase, bring } = sync;

/** Signs the user in, and from then on syncs all notes through that account. */
export const connect: (provider: string, permit: Permit) => Promise<boolean> = sync.connect;

/** The background job. */
export const startSync = (): (() => void) =>
  startSyncing({
    sync: syncNow,
    isOn: () => useNotes.getState().settings.syncProvider !== null,
    isEditing,
    onOwnChange: sync.onOwnChange,
    onAppState,
    currentAppState,
  });
