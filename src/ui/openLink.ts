import { showAlert } from '@/platform/alert';
import { copyText } from '@/platform/clipboard';
import { openLink as openWithPhone } from '@/platform/links';
import { linkFailMessage } from './linkFailMessage';

/**
 * Hands an address to whatever the phone has for it. True when that worked; otherwise the user has
 * been told, so callers need not look.
 */
export async function openLink(url: string): Promise<boolean> {
  try {
    await openWithPhone(url);
    return true;
  } catch {
    tellFailure(url);
    return false;
  }
}

function tellFailure(url: string): void {
  const { title, message, copy } = linkFailMessage(url);
  if (copy === undefined) {
    showAlert(title, message);
    return;
  }
  showAlert(title, message, [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Copy Address', onPress: () => void copyText(copy).catch(() => {}) },
  ]);
}
