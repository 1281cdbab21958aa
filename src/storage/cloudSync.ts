// The one place that joins syncing with the platform it runs on.
import { currentAppState, onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { files } from '@/platform/files';
import { openGoogleAccount } from '@/platform/googleAccount';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { flushSaves } from './persistence';
import { createSync } from './sync/createSync';
import { googleDriveFor } from './sync/googleDrive';
import type { SyncProvider } from './sync/provider';
import { startSyncing } from './sync/startSync';
import { useSyncStatus } from './sync/syncStatus';

const googleDrive = googleDriveFor(BUILD.googleClientId, openGoogleAccount);

/** The clouds that this build can sync through. */
export const availableProviders: readonly SyncProvider[] = googleDrive ? [googleDrive] : [];

export const providerById = (id: string | null): SyncProvider | null =>
  availableProviders.find((provider) => provider.id === id) ?? null;

const sync = createSync({
  notes: useNotes,
  files,
  providerById,
  isEditing: () => useUI.getState().editing !== null,
  flushSaves,
  setStatus: (status) => useSyncStatus.setState(status, true),
});
export const { syncNow, connect, disconnect, forgetSyncBase, bring } = sync;

/** The background job. */
export const startSync = (): (() => void) =>
  startSyncing({
    sync: syncNow,
    isOn: () => useNotes.getState().settings.syncProvider !== null,
    onOwnChange: sync.onOwnChange,
    onEditingEnd: (listener) =>
      useUI.subscribe((ui, before) => {
        if (before.editing && !ui.editing) listener();
      }),
    onAppState,
    currentAppState,
  });
