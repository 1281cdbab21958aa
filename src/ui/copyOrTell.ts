import { copyText } from '@/platform/clipboard';
import { grantPermit } from '@/platform/permit';
import { useUI } from '@/state/useUI';
import { notificationAsync } from './haptics';

/** Copies a text that is on the screen. If that fails, shows a toast and resolves to false. */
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
