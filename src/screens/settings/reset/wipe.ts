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

/** Today stands by then. */
const TOAST_AFTER_MS: Millis = 600;

/** Starts over on this phone, with nobody signed in and nothing left of the notes on it but in backups. */
export async function wipe(): Promise<void> {
  for (const id of useUI.getState().following) unfollowChecklist(id);
  await clearNotifications().catch(() => {});
  // Signed in, the device would have shared notes again a moment later, and the cloud's with one tap.
  await forgetUser();
  if (useNotes.getState().settings.syncProvider !== null) await disconnect();
  useNotes.getState().resetAll();
  await forgetDeleted().catch(() => {}); // A save that fails is told as ever.
  await forgetSyncBase();
  await forgetUnsent().catch(() => {});
  // Those in the backups on this device stay: backups there hold no photos.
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

/** A shared file stays: whoever has taken it may still be reading it, and it may be their only backup. */
async function forgetCopies(): Promise<void> {
  forgetPicked();
  mapPictures.clear();
}

export function tellOfFreshStart(message: string, durationMs: Millis): void {
  after(TOAST_AFTER_MS, () => useUI.getState().showToast({ kind: 'info', message, durationMs }));
}
