import { onAppState } from '@/platform/appState';
import { BUILD } from '@/platform/build';
import { keyValue } from '@/platform/keyValue';
import { secrets } from '@/platform/secrets';
import { polyfillWebCrypto } from '@/platform/webCrypto';
import type { Connection } from '../shareDevice';
import { plainError } from './plainError';
import { SIGN_IN } from './signInKey';

/** Who signed in lies there, enciphered. */
const KEPT = `sealed:${SIGN_IN}`;

let opened: Promise<Connection> | undefined;

/** The one connection of this run, loaded when it is first asked for. */
async function open(): Promise<Connection | null> {
  const { share } = BUILD;
  if (!share) return null;
  opened ??= import('./openConnection').then(({ openConnection }) => {
    polyfillWebCrypto();
    return openConnection(share, { keyValue, secrets, onAppState });
  });
  return opened.catch((cause) => {
    opened = undefined; // The browser couldn't fetch it, and the next call tries again.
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
    // Also when the browser couldn't fetch what knows more of it.
    await keyValue.remove([KEPT]);
  },
};

export const shareClient = connection.client;

/** Whether somebody signed in on this device. It asks no server, and loads nothing. */
export const hasSignedIn = async (): Promise<boolean> => (await keyValue.get(KEPT)) !== null;
