import { perRecord } from '@/model/perRecord';
import { useShare } from '@/people/useShare';
import { sharedRows } from '@/sharing/sharedRows';
import { sharingSummary } from '@/sharing/sharingSummary';
import { useNotes } from '@/state/useNotes';

const cachedSharedRows = perRecord(sharedRows);

/** The notes and pages that are shared with the user, and by them. */
export const useSharedRows = () => useNotes(({ data }) => cachedSharedRows(data));

/** One line about it for the settings, such as how many invites wait. */
export function useSharingSummary(): string {
  const { configured, user, invites } = useShare();
  const { withMe, byMe } = useSharedRows();
  return sharingSummary({
    configured,
    signedIn: Boolean(user),
    invites: invites.length,
    withMe: withMe.length,
    byMe: byMe.length,
  });
}
