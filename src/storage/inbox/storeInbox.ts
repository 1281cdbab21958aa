import { flushSaves } from '../persistence';
import { appliedKeys, type InboxName, rememberApplied } from './appliedKeys';
import { createInboxDrain, type DrainResult, type Inbox } from './createInboxDrain';

/** `createInboxDrain` for an inbox whose changes go into the notes. */
export function storeInbox<T>(
  name: InboxName,
  producer: Pick<Inbox<T>, 'peek' | 'ack'>,
  parse: Inbox<T>['parse'],
  applyValues: (values: readonly T[]) => void,
): () => Promise<DrainResult> {
  return createInboxDrain({
    ...producer,
    parse,
    applied: () => appliedKeys(name),
    apply: (values, keys) => {
      if (values.length > 0) applyValues(values);
      rememberApplied(name, keys);
    },
    commit: flushSaves,
  });
}
