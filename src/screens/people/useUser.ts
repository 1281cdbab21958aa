import { useEffect } from 'react';
import { findUser } from '@/people/account/findUser';
import { useShare } from '@/people/useShare';

/** The signed-in user, null without one. Undefined until that is known. */
export function useUser() {
  useEffect(() => void findUser(), []);
  return useShare(({ user }) => user);
}
