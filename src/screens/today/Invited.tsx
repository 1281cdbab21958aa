import { Platform } from 'react-native';
import { useShare } from '@/people/useShare';
import { lazyFile } from '@/platform/lazyFile';
import { useSettled } from '../days/useSettled';

// Loaded lazily: users who share nothing never need it.
const BANNER = lazyFile<typeof import('../people/InviteBanner')>(
  () => import('../people/InviteBanner'),
  Platform.OS === 'web' ? undefined : () => require('../people/InviteBanner'),
);

/** The banner for invites from other people. */
export function Invited() {
  const isInvited = useShare(({ invites }) => invites.length > 0);
  // Loaded as soon as the user is signed in, before invites arrive: the notes below then move only
  // once.
  const banner = BANNER.use(useShare(({ user }) => user !== null));
  return useSettled(isInvited, true) && banner && <banner.InviteBanner />;
}
