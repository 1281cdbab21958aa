import { device } from '@/platform/device';
import { openAppSettings } from '@/platform/links';
import { notifications } from '@/platform/notifications';
import { ask, tell } from '@/ui/dialog/dialog';
import { askAgain } from './mayPost';

const TITLE = 'Notifications are off';
export const HOW_TO_ALLOW = `Allow notifications for Vellumary ${device.permissions} to get these.`;

/**
 * Call it when the user turns on something that sends notifications. If these are refused, it tells where to allow
 * them. With `askNow` the phone asks for the permission at once, otherwise when there is something to post.
 */
export async function wantNotices(askNow = false): Promise<void> {
  askAgain();
  const permission = await notifications.permission();
  if (permission === 'granted') return;
  if (permission === 'askable' && (!askNow || (await notifications.askPermission()))) return;

  if (!openAppSettings) return tell(TITLE, HOW_TO_ALLOW);
  const answer = await ask(TITLE, HOW_TO_ALLOW, [
    { label: 'Not Now', kind: 'cancel' },
    { label: 'Open Settings' },
  ]);
  if (answer === 'Open Settings') await openAppSettings();
}
