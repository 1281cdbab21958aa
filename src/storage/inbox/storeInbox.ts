import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { own } from '@/model/own';
import { useNotes } from '@/state/useNotes';
import { flushSaves } from '../persistence';
import { createInboxDrain, type DrainResult, type Inbox } from './createInboxDrain';

export type InboxName = 'live' | 'widget' | 'watch';

/** The drain of an inbox whose changes go into the notes. */
export function storeInbox<T>(
  name: InboxName,
  producer: Pick<Inbox<T>, 'peek' | 'ack'>,
  parse: Inbox<T>['parse'],
  applyValues: (values: readonly T[]) => void,
): () => Promise<DrainResult> {
  return createInboxDrain({
    ...producer,
    parse,
    applied: () => appliedFor(useNotes.getState().settings.inboxApplied, name),
    apply: (values, appliedKeys) => {
      if (values.length > 0) applyValues(values);
      const { settings, updateSettings } = useNotes.getState();
      updateSettings({ inboxApplied: { ...settings.inboxApplied, [name]: appliedKeys } });
    },
    commit: flushSaves,
  });
}

function appliedFor(inboxApplied: unknown, name: InboxName): string[] {
  const keys = isPlainRecord(inboxApplied) ? own(inboxApplied, name) : undefined;
  return Array.isArray(keys) ? keys.filter(isText) : [];
}
