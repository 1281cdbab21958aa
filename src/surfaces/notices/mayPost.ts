import { currentAppState } from '@/platform/appState';
import { notifications } from '@/platform/notifications';
import type { NoticePermission } from '@/platform/notifications/types';
import { useUI } from '@/state/useUI';

/** True after the user refused. They aren't asked again until they turn on something that needs notifications. */
let saidNo = false;

export const askAgain = (): void => {
  saidNo = false;
};

/** Whether notifications are allowed. With `mayAsk` it asks the user, unless they are writing or have left. */
export async function mayPost(mayAsk: boolean): Promise<boolean> {
  const permission = await permissionFor(mayAsk);
  useUI.setState({ noticesRefused: permission === 'refused' });
  return permission === 'granted';
}

async function permissionFor(mayAsk: boolean): Promise<NoticePermission> {
  const permission = await notifications.permission();
  if (permission !== 'askable') return permission;
  if (saidNo) return 'refused';
  const isBusy = useUI.getState().editing !== null || currentAppState() !== 'active';
  if (!mayAsk || isBusy) return 'askable';
  saidNo = !(await notifications.askPermission());
  return saidNo ? 'refused' : 'granted';
}
