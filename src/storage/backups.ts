// The one place that joins the backups with the platform they run on.
import { onAppState } from '@/platform/appState';
import { files } from '@/platform/files';
import { shareFile } from '@/platform/shareFile';
import { createBackups } from './backup/createBackups';

export const {
  currentPlace,
  backUpNow,
  startAutoBackup,
  shareBackup,
  listBackups,
  restoreBackup,
  importBackup,
} = createBackups({ files, shareFile, onAppState });
