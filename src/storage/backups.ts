// The one place that joins the backups with the platform they run on.
import { onAppState } from '@/platform/appState';
import { device } from '@/platform/device';
import { files } from '@/platform/files';
import { shareFile } from '@/platform/shareFile';
import { useNotes } from '@/state/useNotes';
import { createBackups } from './backup/createBackups';
import { bring, syncNow } from './cloudSync';
import { providerById } from './clouds';

export const {
  currentPlace,
  isBackingUp,
  backUpNow,
  backUpForReset,
  forgetUnsent,
  startAutoBackup,
  shareBackup,
  listBackups,
  restoreBackup,
  importBackup,
} = createBackups({
  files,
  placeName: device.placeName,
  shareFile,
  onAppState,
  bring,
  openCloud: syncNow,
  cloudStore: () => providerById(useNotes.getState().settings.syncProvider)?.backups ?? null,
});
