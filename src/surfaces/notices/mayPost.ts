import { currentAppState } from '@/platform/appState';
import { notifications } from '@/platform/notifications';
import { useUI } from '@/state/useUI';

/** Whoever said no isn't asked again until they want something that needs it. */
let saidNo = false;

export const askAgain = (): void => {
  saidNo = false;
};

/** Whether notifications are allowed. It may ask, but nobody who writes or has left. */
export async function mayPost(mayAsk: boolean): Promise<boolean> {
  const permission = await notifications.permission();
  if (permission !== 'askable') return permission === 'granted';
  const isBusy = useUI.getState().editing !== null || currentAppState() !== 'active';
  if (!mayAsk || isBusy || saidNo) return false;
  const isAllowed = await notifications.askPermission();
  saidNo = !isAllowed;
  return isAllowed;
}
