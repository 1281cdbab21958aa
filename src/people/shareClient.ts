import { onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { keyValue } from '@/platform/keyValue';
import { secrets } from '@/platform/secrets';
import { bringWebCrypto } from '@/platform/webCrypto';
import type { ShareClient } from './shareDevice';
import { SIGN_IN } from './signInKey';

let client: Promise<ShareClient> | undefined;

/**
 * The one client of this run, loaded when it is first asked for. Null when this build has no server. It
 * fails when a browser can't fetch it, and the next call tries again.
 */
export async function shareClient(): Promise<ShareClient | null> {
  const { share } = BUILD;
  if (!share) return null;
  client ??= import('./createShareClient').then(({ createShareClient }) => {
    bringWebCrypto();
    return createShareClient(share, { keyValue, secrets, onAppState });
  });
  client.catch(() => {
    client = undefined;
  });
  return client;
}

/** Whether somebody signed in on this device. It asks no server, and loads nothing. */
export const hasSignedIn = async (): Promise<boolean> =>
  (await keyValue.get(`sealed:${SIGN_IN}`)) !== null;
