import { useShare } from '@/people/useShare';
import { withPeople } from '@/people/withPeople';
import { useNotes } from '@/state/useNotes';

/** A field for what the user is called. */
export const NAME_FIELD = {
  'aria-label': 'Your name',
  placeholder: 'First name',
  autoComplete: 'given-name',
  autoCapitalize: 'words',
} as const;

/** Keeps what the user is called, and tells those who share with them once the server can be reached. */
export function saveShareName(name: string): void {
  useNotes.getState().updateSettings({ shareName: name.trim() });
  if (!useShare.getState().user) return;
  withPeople()
    .then(({ saveProfile }) => saveProfile())
    .catch(() => {});
}
