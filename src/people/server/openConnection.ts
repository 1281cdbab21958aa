import { createClient } from '@supabase/supabase-js';
import type { OnAppState } from '@/platform/appState/types';
import type { ShareServer } from '@/platform/build/readBuild';
import { after } from '@/platform/clock';
import type { KeyValue } from '@/platform/keyValue/types';
import type { Secrets } from '@/platform/secrets/types';
import type { Connection } from '../shareDevice';
import { askServer } from './askServer';
import { createSealedStorage } from './createSealedStorage';
import { plainError } from './plainError';
import { SIGN_IN } from './signInKey';

type Platform = {
  readonly keyValue: KeyValue;
  readonly secrets: Secrets;
  readonly onAppState: OnAppState;
};

/** The longest time that a user should wait after pressing a button. */
const LONGEST_WAIT_MS = 3000;

/** Resolves to the promise's value, or to false if that takes too long. */
function withTimeout<T>(waiting: Promise<T>): Promise<T | false> {
  let cancel = () => {};
  const late = new Promise<false>((resolve) => {
    cancel = after(LONGEST_WAIT_MS, () => resolve(false));
  });
  return Promise.race([waiting, late]).finally(cancel);
}

/** Creates the client for the server, signed in as the last user of this device. */
export function openConnection({ url, key }: ShareServer, platform: Platform): Connection {
  const storage = createSealedStorage(platform.keyValue, platform.secrets);
  const client = createClient(url, key, {
    auth: {
      storage,
      storageKey: SIGN_IN,
      // The link in a sign-in e-mail then contains a code that only works on this device.
      flowType: 'pkce',
      detectSessionInUrl: false,
    },
    // Without a network, the library would otherwise repeat a read for seven seconds before it fails.
    db: { retry: false },
    global: { fetch: askServer },
  });
  platform.onAppState((state) => {
    if (state === 'active') void client.auth.startAutoRefresh();
    else void client.auth.stopAutoRefresh();
  });

  let proof: Promise<boolean> | null = null;

  /** Whether the library has a valid token or knows that nobody is signed in. False without a network. */
  function isKnown(): Promise<boolean> {
    if (!proof) {
      const signIn = client.auth.getSession().finally(() => {
        proof = null;
      });
      // Later calls share this promise, so they wait only for the rest of the time.
      proof = withTimeout(signIn.then(({ error }) => !error));
    }
    return proof;
  }

  return {
    client: async () => client,

    async reach() {
      if (!(await isKnown())) throw new Error(plainError('network'));
      return client;
    },

    async lastUser() {
      const { user } = JSON.parse((await storage.getItem(SIGN_IN)) ?? '{}');
      return user?.email ? { id: user.id, email: user.email } : null;
    },

    async forgetSignIn() {
      // Tell the server if it can be reached, but sign out on this device in any case.
      if (await isKnown()) await withTimeout(client.auth.signOut({ scope: 'local' }));
      await storage.removeItem(SIGN_IN);
    },
  };
}
