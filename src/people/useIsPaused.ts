import type { ShareInfo } from '@/model/records';
import { boundElsewhere } from '@/sharing/sharedItems';
import { useNotes } from '@/state/useNotes';
import { useShare } from './useShare';

/** Whether a shared note or page isn't updated, because nobody is signed in, or another account than that of the share. */
export function useIsPaused(shared: ShareInfo | undefined): boolean {
  // Another device of the user may send and fetch the changes, and sync with this one.
  const syncs = useNotes(({ settings }) => Boolean(settings.syncProvider));
  const isOut = useShare(
    ({ user }) => shared !== undefined && (user === null || boundElsewhere(shared, user?.id)),
  );
  return isOut && !syncs;
}
