import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Millis, ShareInfo } from '@/model/records';
import { endShare } from '@/sharing/applyDoc';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare } from '@/sharing/shareBases';
import { docFor } from '@/sharing/shareDoc';
import { boundElsewhere, sharedList } from '@/sharing/sharedItems';
import { type Shareable, shareInfoOf } from '@/sharing/shareInfo';
import { type Account, isStillIn, signedIn } from '../account/signedIn';
import { rowsOf } from '../server/rowsOf';
import type { ShareDevice } from '../shareDevice';
import type { ShareNotes } from './createShareNotes';
import { fetchDocs } from './fetchDocs';
import { type ItemRow, shareableOf } from './itemRows';
import { listShares, type Shares } from './listShares';

/** Until then a deletion can be undone. */
const UNDO_MS: Millis = 15_000;

const ONLY_VIEW =
  'You can now only view a shared note. Your latest changes there stay on this device only.';

/** Makes what brings the changes of others, and takes note of what began or ended. */
export function createPull(
  device: ShareDevice,
  shareNotes: ShareNotes,
  mend: (account: Account, id: string, version: number) => Promise<unknown>,
) {
  const { notes, showToast } = device;
  const { onWaiting, onLater, entryOf, setBase, setInfo, tellOnce, isWritten, receive } =
    shareNotes;

  /**
   * Brings what is new. Answers under which id each shared note or page is here. `accepted` is the item
   * whose invite the user has just accepted, even if they deleted it once.
   */
  async function pull(accepted?: string): Promise<ReadonlyMap<string, string>> {
    const placed = new Map<string, string>();
    const before = new Set(sharedList(notes.getState().data).map(({ info }) => info.id));
    const account = await signedIn(device);
    const shares = account && (await listShares(account.server, account.user.id));
    if (account && !shares) onLater();
    if (!shares) return placed;
    const isNew = ({ id, version }: ItemRow) => version > (entryOf(id)?.info.version ?? -1);
    const isWanted = (item: ItemRow) => isNew(item) || item.id === accepted;
    const ids = shares.items.filter(isWanted).map(({ id }) => id);
    const docs = await fetchDocs(account.server, ids);
    if (!docs) onLater();
    if (!docs || !isStillIn(device, account)) return placed;
    await endMissing(account, shares);
    forgetBases(shares);
    for (const row of shares.items) {
      const { id } = row;
      const item = shareableOf(row);
      if (!isStillIn(device, account)) break;
      // The user has ended it while the server was answering.
      if (before.has(id) && !entryOf(id)) continue;
      if (await isLeft(account, row, accepted)) continue;
      const found = docs.get(id);
      const mark = markOf(account, shares, row);
      if (entryOf(id) && !updateMark(item, mark)) continue;
      const here = shareInfoOf(notes.getState().data, item);
      // Another share has the note, maybe one of another account.
      if (here && here.id !== id) continue;
      const version = found?.version ?? 0;
      if (found && version > (here?.version ?? -1)) {
        const received = receive(item, found.doc, { ...mark, version });
        if (received === 'unreadable') await mend(account, id, version);
      }
      if (entryOf(id)) placed.set(id, item.localId);
    }
    return placed;
  }

  function markOf(
    { user }: Account,
    { roles, others, names }: Shares,
    { id, owner, version }: ItemRow,
  ): Omit<ShareInfo, 'sent'> {
    const mine = owner === user.id;
    const before = entryOf(id)?.info;
    const from = mine ? undefined : (names.get(owner) ?? before?.from);
    return {
      ...{ id, mine, version, account: user.id, with: others.get(id) ?? [] },
      role: mine ? 'owner' : (roles.get(id) ?? 'view'),
      ...(from && { from }),
    };
  }

  /**
   * What somebody may do, and who the others are, changes without a new version. Answers false when that has
   * to wait: whoever writes, and may only read from now on, would type words that nobody keeps.
   */
  function updateMark(item: Shareable, mark: Omit<ShareInfo, 'sent'>): boolean {
    const state = notes.getState();
    const before = shareInfoOf(state.data, item);
    if (before?.id !== mark.id) return true;
    const { version, sent, edits } = before;
    const after = { ...mark, version, sent, ...(edits && { edits }) };
    if (isSame(before, after)) return true;
    const isDemoted = shareAccess(before) === 'full' && shareAccess(after) === 'read';
    if (isDemoted && isWritten(item)) {
      onWaiting();
      return false;
    }
    if (isDemoted && knownShare(state, item, before)?.isChanged) {
      tellOnce(`${mark.id}:view`, ONLY_VIEW);
    }
    setInfo(item, after);
    return true;
  }

  /** Whoever deleted a shared note has left it, or ended it when it was theirs. */
  async function isLeft(account: Account, row: ItemRow, accepted?: string): Promise<boolean> {
    const { id, owner } = row;
    const item = shareableOf(row);
    const { data, settings, updateSettings } = notes.getState();
    const { [item.localId]: deletedAt, ...others } = settings.syncTombstones;
    if (deletedAt === undefined || docFor(data, item)) return false;
    // Without a base this device never had it: the user has accepted it on another one.
    if (id === accepted || !own(basesIn(settings), id)) {
      updateSettings({ syncTombstones: others });
      return false;
    }
    if (Date.now() - deletedAt <= UNDO_MS) return true;
    const { user, server } = account;
    const { error } =
      owner === user.id
        ? await server.from('shared_items').delete().eq('id', id)
        : await server.from('shared_members').delete().eq('item_id', id).eq('user_id', user.id);
    if (!error) setBase(id, null);
    return true;
  }

  /** Shares that the server doesn't list any more have ended, once it says so when asked for them. */
  async function endMissing({ user, server }: Account, { items }: Shares): Promise<void> {
    const listed = new Set(items.map(({ id }) => id));
    const missing = sharedList(notes.getState().data).filter(
      ({ info }) => !listed.has(info.id) && !boundElsewhere(info, user.id),
    );
    if (missing.length === 0) return;
    const who = await server.auth.getUser().catch(() => null);
    if (who?.data.user?.id !== user.id) return;
    const asked = server.from('shared_items').select('id');
    const left = await rowsOf(
      asked.in(
        'id',
        missing.map(({ info }) => info.id),
      ),
      (row): row is { id: string } => typeof Object(row).id === 'string',
    );
    const gone = missing.filter(({ info }) => left && !left.some(({ id }) => id === info.id));
    // A note that is no longer shared moves to its day, and would take the text field with it.
    const ended = gone.filter((entry) => !isWritten(entry));
    if (ended.length < gone.length) onWaiting();
    for (const entry of ended) {
      notes.getState().changeNotes((data) => endShare(data, entry));
      setBase(entry.info.id, null);
    }
    if (ended.length === 0) return;
    const message =
      ended.length === 1
        ? 'A note is no longer shared. Your copy stays.'
        : `${ended.length} notes are no longer shared. Your copies stay.`;
    showToast({ kind: 'info', message, durationMs: 3500 });
  }

  /** Of what is neither here nor on the server nothing need be known. */
  function forgetBases({ items }: Shares): void {
    const listed = new Set(items.map(({ id }) => id));
    for (const id of Object.keys(basesIn(notes.getState().settings))) {
      if (!listed.has(id) && !entryOf(id)) setBase(id, null);
    }
  }

  return pull;
}
