import { Platform } from 'react-native';
import { useShare } from '@/people/useShare';
import { lazyFile } from '@/platform/lazyFile';
import { useSettled } from '../days/useSettled';

// Whoever shares nothing starts without it.
const BANNER = lazyFile<typeof import('../people/InviteBanner')>(
  () => import('../people/InviteBanner'),
  Platform.OS === 'web' ? undefined : () => require('../people/InviteBanner'),
);

/** Shows when others want to share something with the user. */
export function Invited() {
  const isInvited = useShare(({ invites }) => invites.length > 0);
  // At hand by the time that invites come: the notes below move only once.
  const banner = BANNER.use(useShare(({ user }) => user !== null));
  return useSettled(isInvited) && banner && <banner.InviteBanner />;
}
