import { copyText } from '@/platform/clipboard';
import { grantPermit } from '@/platform/permit';
import { useUI } from '@/state/useUI';
import { notificationAsync } from './haptics';

/** Copies a text from the screen. Otherwise the user has been told, and it is false. */
export async function copyOrTell(text: string): Promise<boolean> {
  try {
    await copyText(text, grantPermit('the user reads it on the screen'));
  } catch {
    const message = 'Couldn’t copy it. Try again?';
    useUI.getState().showToast({ kind: 'info', message, durationMs: 2500 });
    return false;
  }
  void notificationAsync('success');
  return true;
}
