import type { User } from '@supabase/supabase-js';

/** Whether the user can sign in to their account with Apple, which works on Apple's devices only. */
export const usesAppleSignIn = (user: Pick<User, 'identities' | 'app_metadata'> | null): boolean =>
  [
    user?.app_metadata.provider,
    ...(user?.app_metadata.providers ?? []),
    ...(user?.identities ?? []).map(({ provider }) => provider),
  ].includes('apple');
