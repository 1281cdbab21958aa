import { createClient } from '@supabase/supabase-js';
import type { OnAppState } from '@/platform/appState/types';
import type { ShareServer } from '@/platform/build/readBuild';
import type { KeyValue } from '@/platform/keyValue/types';
import type { Secrets } from '@/platform/secrets/types';
import { createSealedStorage } from './sealedStorage';
import type { ShareClient } from './shareDevice';
import { SIGN_IN } from './signInKey';

type Platform = {
  readonly keyValue: KeyValue;
  readonly secrets: Secrets;
  readonly onAppState: OnAppState;
};

/** The largest note takes less on a bad line. */
const LONGEST_ANSWER_MS = 30_000;

/** The way to the server, as whoever was signed in last on this device. */
export function createShareClient({ url, key }: ShareServer, platform: Platform): ShareClient {
  const client = createClient(url, key, {
    auth: {
      storage: createSealedStorage(platform.keyValue, platform.secrets),
      storageKey: SIGN_IN,
      // A link in an e-mail then carries a code that only this device can turn into a sign-in.
      flowType: 'pkce',
      detectSessionInUrl: false,
    },
    // Without a network a read would be tried for seven seconds before anybody heard of it.
    db: { retry: false, timeout: LONGEST_ANSWER_MS },
  });
  platform.onAppState((state) => {
    if (state === 'active') void client.auth.startAutoRefresh();
    else void client.auth.stopAutoRefresh();
  });
  return client;
}
