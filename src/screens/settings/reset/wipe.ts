import type { Millis } from '@/model/records';
import { forgetUser } from '@/people/account/forgetUser';
import { after } from '@/platform/clock';
import { mapPictures } from '@/platform/mapPictures';
import { notifications } from '@/platform/notifications';
import { forgetPicked } from '@/platform/pickFile';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';
import { forgetUnsent } from '@/storage/backups';
import { disconnect, forgetSyncBase } from '@/storage/cloudSync';
import { forgetDeleted } from '@/storage/persistence';
import { sweepPhotos } from '@/storage/photos';
import { unfollowChecklist } from '@/surfaces/lockScreen/followChecklist';
import { clearSpotlight } from '@/surfaces/otherPhones/feedSystem';
import { refreshAndroidWidgets } from '@/surfaces/widgets/refreshAndroidWidgets';
import { showTab } from '@/ui/showTab';

/** How long Today takes to render. */
const TOAST_AFTER_MS: Millis = 600;

/** Deletes all notes and settings on this phone, apart from backups, and signs the user out. */
export async function wipe(): Promise<void> {
  for (const id of useUI.getState().following) unfollowChecklist(id);
  await clearNotifications().catch(() => {});
  // Still signed in, the device would load shared notes again a moment later, and one tap would
  // bring back those in the cloud.
  await forgetUser();
  const { syncProvider, lastBackupAt } = useNotes.getState().settings;
  if (syncProvider !== null) {
    await disconnect();
    // The backup that was made before the reset is on this phone as well.
    useNotes.getState().updateSettings({ lastBackupAt });
  }
  useNotes.getState().resetAll();
  await forgetDeleted().catch(() => {}); // A failed save shows its own message.
  await forgetSyncBase();
  await forgetUnsent().catch(() => {});
  // Photos that backups on this device refer to stay: those backups hold no photos themselves.
  await sweepPhotos({ atOnce: true }).catch(() => {});
  clearSpotlight();
  await forgetCopies().catch(() => {});
  void refreshAndroidWidgets();
  useUI.setState({ lockTip: null });
  showTab('/');
}

async function clearNotifications(): Promise<void> {
  const scheduled = await notifications.scheduled();
  await Promise.allSettled(scheduled.map(({ id }) => notifications.cancel(id)));
  await notifications.dismissAll();
}

/**
 * Deletes cached files. Files that were shared stay: another application may still be reading one,
 * and it may be the user's only backup.
 */
async function forgetCopies(): Promise<void> {
  forgetPicked();
  mapPictures.clear();
}

export function tellOfFreshStart(message: string, durationMs: Millis): void {
  after(TOAST_AFTER_MS, () => useUI.getState().showToast({ kind: 'info', message, durationMs }));
}
