import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';

/** Where changes come from that are made outside the running application. */
export type InboxName = 'live' | 'widget' | 'watch' | 'notices';

/** The keys of what was applied. They are saved together with what it changed. */
export function appliedKeys(name: InboxName): readonly string[] {
  const { inboxApplied } = useNotes.getState().settings;
  const keys: unknown = isPlainRecord(inboxApplied) ? own(inboxApplied, name) : undefined;
  return Array.isArray(keys) ? keys.filter(isText) : [];
}

export function rememberApplied(name: InboxName, keys: readonly string[]): void {
  const { settings, updateSettings } = useNotes.getState();
  updateSettings({ inboxApplied: { ...settings.inboxApplied, [name]: keys } });
}
