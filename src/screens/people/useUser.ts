import { useEffect } from 'react';
import { findUser } from '@/people/account/findUser';
import { useShare } from '@/people/useShare';

/** Who is signed in. Undefined for the moment that it takes to know. */
export function useUser() {
  useEffect(() => void findUser(), []);
  return useShare(({ user }) => user);
}
