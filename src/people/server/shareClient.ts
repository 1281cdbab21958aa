import { onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { keyValue } from '@/platform/keyValue';
import { secrets } from '@/platform/secrets';
import { polyfillWebCrypto } from '@/platform/webCrypto';
import type { Connection } from '../shareDevice';
import { plainError } from './plainError';
import { SIGN_IN } from './signInKey';

/** The key in storage for the encrypted sign-in. */
const KEPT = `sealed:${SIGN_IN}`;

let opened: Promise<Connection> | undefined;

/** The only connection, loaded on the first call. Null in a build without a server. */
async function open(): Promise<Connection | null> {
  const { share } = BUILD;
  if (!share) return null;
  opened ??= import('./openConnection').then(({ openConnection }) => {
    polyfillWebCrypto();
    return openConnection(share, { keyValue, secrets, onAppState });
  });
  return opened.catch((cause) => {
    opened = undefined; // The browser couldn't fetch the module: the next call tries again.
    throw new Error(plainError('network'), { cause });
  });
}

export const connection: Connection = {
  client: async () => (await open())?.client() ?? null,
  reach: async () => (await open())?.reach() ?? null,
  lastUser: async () => (await open())?.lastUser() ?? null,
  forgetSignIn: async () => {
    await open()
      .then((opened) => opened?.forgetSignIn())
      .catch(() => {});
    // Here too, in case the browser couldn't fetch the module.
    await keyValue.remove([KEPT]);
  },
};

export const shareClient = connection.client;

/** Whether a user has signed in on this device. Needs neither the network nor the client library. */
export const hasSignedIn = async (): Promise<boolean> => (await keyValue.get(KEPT)) !== null;
