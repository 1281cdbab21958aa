import { copyText } from '@/platform/clipboard';
import { device } from '@/platform/device';
import { openLink as openWithPhone } from '@/platform/links';
import { grantPermit } from '@/platform/permit';
import { ask, tell } from '../dialog/dialog';
import { linkFailMessage } from './linkFailMessage';

/** Opens an address outside the application. If that fails, tells the user why and resolves to false. */
export async function openLink(url: string): Promise<boolean> {
  try {
    await openWithPhone(url);
    return true;
  } catch {
    void explainFailure(url);
    return false;
  }
}

async function explainFailure(url: string): Promise<void> {
  const { title, message, copy } = linkFailMessage(url, device.itself);
  if (copy === undefined) return tell(title, message);
  const answer = await ask(title, message, [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Copy Address' },
  ]);
  if (answer !== 'Copy Address') return;
  await copyText(copy, grantPermit('the user reads it on the screen')).catch(() => {});
}
