import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import { possibleTime } from '@/model/pages/pageOrder';
import type { Millis, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare } from '@/sharing/shareBases';
import { docFor } from '@/sharing/shareDoc';
import { type Shareable, shareInfoOf } from '@/sharing/shareInfo';
import type { DocRow } from './fetchDocs';

/** How long a deletion can be undone as a rule. After that the server is told. */
const UNDO_MS: Millis = 15_000;

/** One step in bringing a share up to date on this device. */
export type PullStep =
  /** The user has deleted the note for good: leave the share, or end it if they own it. */
  | { readonly do: 'leave' }
  /** The user has accepted the share again after deleting the note. */
  | { readonly do: 'forget deletion' }
  /** The user may only read from now on, but is typing there, and would lose that. */
  | { readonly do: 'wait' }
  /** The user may only read from now on, so their unsent changes stay on this device. */
  | { readonly do: 'tell only view' }
  /** Role and members change without a new version. */
  | { readonly do: 'update info'; readonly info: ShareInfo }
  | { readonly do: 'merge'; readonly found: DocRow };

/** A share as the server lists it, and what this device knows about it besides the notes. */
export type ListedShare = {
  readonly item: Shareable;
  readonly info: Omit<ShareInfo, 'sent'>;
  /** The document, if there is a new version. */
  readonly found: DocRow | undefined;
  /** The user has just accepted this share's invite. */
  readonly isAccepted: boolean;
  /** The user is typing there. */
  readonly isWritten: boolean;
  /** If the user has deleted the note, they may still undo that. */
  readonly mayComeBack: boolean;
};

/** All steps for one share, in order. None if it is up to date. */
export function planPull(state: SavedState, share: ListedShare, now: Millis): readonly PullStep[] {
  const { data, settings } = state;
  const { item, info, found } = share;
  const here = shareInfoOf(data, item);
  const isNewer = found !== undefined && found.version > (here?.version ?? -1);
  const merge: readonly PullStep[] = isNewer ? [{ do: 'merge', found }] : [];

  const deletedAt = own(settings.syncTombstones, item.localId);
  if (deletedAt !== undefined && !docFor(data, item)) {
    // Without a common version it wasn't deleted here: the user has accepted the share on another device.
    const isBack = share.isAccepted || !own(basesIn(settings), info.id);
    if (isBack) return [{ do: 'forget deletion' }, ...merge];
    // It can be some minutes in the future, since it is later than the last change, which may come from another device.
    const isFinal = !share.mayComeBack && now - possibleTime(deletedAt) > UNDO_MS;
    return isFinal ? [{ do: 'leave' }] : [];
  }

  if (!here) return merge;
  // The note belongs to another share, maybe of another account.
  if (here.id !== info.id) return [];

  const { from: _, ...known } = here;
  const after: ShareInfo = { ...known, ...info, version: here.version };
  if (isSame(here, after)) return merge;
  const update: readonly PullStep[] = [{ do: 'update info', info: after }, ...merge];
  const isDemoted = shareAccess(here) === 'full' && shareAccess(after) === 'read';
  if (!isDemoted) return update;
  if (share.isWritten) return [{ do: 'wait' }];
  return knownShare(state, item, here)?.isChanged ? [{ do: 'tell only view' }, ...update] : update;
}
