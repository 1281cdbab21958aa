import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { useNotes } from '@/state/useNotes';

/** The properties of a field for the user's own name. */
export const NAME_FIELD = {
  'aria-label': 'Your name',
  placeholder: 'First name',
  autoComplete: 'given-name',
  autoCapitalize: 'words',
} as const;

/**
 * Saves the user's name, also on the server if they are signed in. Without a network, the server
 * gets it later.
 */
export function saveShareName(name: string): void {
  const shareNameUnsent = Boolean(useShare.getState().user);
  useNotes.getState().updateSettings({ shareName: name.trim(), shareNameUnsent });
  if (!shareNameUnsent) return;
  withPeople()
    .then(({ saveProfile }) => saveProfile())
    .catch(() => {});
}
