import { copyText } from '@/platform/clipboard';
import { useUI } from '@/state/useUI';
import { notificationAsync } from './haptics';

/** Copies a text. Otherwise the user has been told, and it is false. */
export async function copyOrTell(text: string): Promise<boolean> {
  try {
    await copyText(text);
  } catch {
    const message = 'Couldn’t copy it. Try again?';
    useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
    return false;
  }
  void notificationAsync('success');
  return true;
}
