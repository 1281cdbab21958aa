import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';

/** The sources of changes that are made outside the running application. */
export type InboxName = 'widget' | 'watch' | 'notices';

/** The keys of the changes already applied. They are saved together with the notes. */
export const appliedKeys = (name: InboxName): readonly string[] =>
  own(useNotes.getState().settings.inboxApplied, name) ?? [];

export function rememberApplied(name: InboxName, keys: readonly string[]): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ inboxApplied: { ...settings.inboxApplied, [name]: keys } });
}
