import { onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { keyValue } from '@/platform/keyValue';
import { secrets } from '@/platform/secrets';
import { bringWebCrypto } from '@/platform/webCrypto';
import { plainError } from './plainError';
import type { Connection, ShareClient } from './shareDevice';
import { SIGN_IN } from './signInKey';

let connection: Promise<Connection> | undefined;

/** The one connection of this run, loaded when it is first asked for. */
async function connect(): Promise<Connection | null> {
  const { share } = BUILD;
  if (!share) return null;
  connection ??= import('./openConnection').then(({ openConnection }) => {
    bringWebCrypto();
    return openConnection(share, { keyValue, secrets, onAppState });
  });
  return connection.catch((cause) => {
    connection = undefined; // The browser couldn't fetch it, and the next call tries again.
    throw new Error(plainError('network'), { cause });
  });
}

/** Null when this build has no server. Without a network it fails, with a sentence for the user. */
export const shareClient = async (): Promise<ShareClient | null> =>
  (await connect())?.client() ?? null;

export const forgetSignIn = async (): Promise<void> => (await connect())?.forgetSignIn();

/** Whether somebody signed in on this device. It asks no server, and loads nothing. */
export const hasSignedIn = async (): Promise<boolean> =>
  (await keyValue.get(`sealed:${SIGN_IN}`)) !== null;
