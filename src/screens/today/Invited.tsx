import { lazy, Suspense } from 'react';
import { useShare } from '@/people/useShare';
import { useSettled } from '../days/useSettled';

// Whoever shares nothing starts without it.
const InviteBanner = lazy(async () => ({
  default: (await import('../people/InviteBanner')).InviteBanner,
}));

/** Shows when others want to share something with the user. */
export function Invited() {
  const isInvited = useShare(({ invites }) => invites.length > 0);
  return (
    useSettled(isInvited) && (
      <Suspense>
        <InviteBanner />
      </Suspense>
    )
  );
}
