import type { User } from '@supabase/supabase-js';

/** Whether an account was made on a device of Apple's. */
export const usesAppleSignIn = (user: Pick<User, 'identities' | 'app_metadata'> | null): boolean =>
  [
    user?.app_metadata.provider,
    ...(user?.app_metadata.providers ?? []),
    ...(user?.identities ?? []).map(({ provider }) => provider),
  ].includes('apple');
