import { own } from '@/model/own';
import type { SavedState } from '@/model/savedState';
import { withRemoved } from '@/sharing/mergeDocs';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare, type ShareBase } from '@/sharing/shareBases';
import type { ShareDoc } from '@/sharing/shareDoc';
import { boundElsewhere, type SharedEntry } from '@/sharing/sharedItems';

/** The next step in sending the changes of one shared note or page. */
export type PushStep =
  /** There is nothing to send, or it can't be sent. */
  | { readonly do: 'nothing' }
  /** All changes were taken back: the common version isn't needed any more. */
  | { readonly do: 'forget base' }
  /** The server has something that must be merged first. */
  | { readonly do: 'merge' }
  | { readonly do: 'send'; readonly doc: ShareDoc; readonly base: ShareBase };

export function planPush(state: SavedState, entry: SharedEntry, userId: string): PushStep {
  const { info } = entry;
  const known = boundElsewhere(info, userId) ? null : knownShare(state, entry, info);
  if (!known) return { do: 'nothing' };
  const { underway, synced = [] } = own(basesIn(state.settings), info.id) ?? {};
  if (!known.isChanged && !underway) return { do: synced.length > 0 ? 'nothing' : 'forget base' };
  if (shareAccess(info) === 'read') return { do: 'nothing' };
  const { base } = known;
  const isCurrent = base?.version === info.version && base.sent === info.sent;
  // An earlier push may have arrived although its response was lost. Only the server can tell.
  if (!isCurrent || underway) return { do: 'merge' };
  const doc = withRemoved(known.doc, base, state.settings.syncTombstones, userId);
  return { do: 'send', doc, base };
}
