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

/** Whoever waits longer for a button wonders whether it was pressed. */
const PATIENCE_MS = 3000;

/** What a promise brings, or false when that takes too long. */
function soon<T>(waiting: Promise<T>): Promise<T | false> {
  let cancel = () => {};
  const late = new Promise<false>((resolve) => {
    cancel = after(PATIENCE_MS, () => resolve(false));
  });
  return Promise.race([waiting, late]).finally(cancel);
}

/** The way to the server, as whoever signed in last on this device. */
export function openConnection({ url, key }: ShareServer, platform: Platform): Connection {
  const storage = createSealedStorage(platform.keyValue, platform.secrets);
  const client = createClient(url, key, {
    auth: {
      storage,
      storageKey: SIGN_IN,
      // A link in an e-mail then carries a code that only this device can turn into a sign-in.
      flowType: 'pkce',
      detectSessionInUrl: false,
    },
    // Without a network a read would be tried for seven seconds before anybody heard of it.
    db: { retry: false },
    global: { fetch: askServer },
  });
  platform.onAppState((state) => {
    if (state === 'active') void client.auth.startAutoRefresh();
    else void client.auth.stopAutoRefresh();
  });

  let proof: Promise<boolean> | null = null;

  /** Whether it is known who is signed in, or that nobody is. */
  function isKnown(): Promise<boolean> {
    if (!proof) {
      const signIn = client.auth.getSession().finally(() => {
        proof = null;
      });
      // Whoever asks later waits only for what is left of the time, and not at all when it is over.
      proof = soon(signIn.then(({ error }) => !error));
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
      // The server hears of it if it can. The device forgets in any case.
      if (await isKnown()) await soon(client.auth.signOut({ scope: 'local' }));
      await storage.removeItem(SIGN_IN);
    },
  };
}
