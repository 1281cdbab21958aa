import type { ShareInfo } from '@/model/records';
import { endShare } from '@/sharing/applyDoc';
import { basesIn } from '@/sharing/shareBases';
import { boundElsewhere, type SharedEntry, sharedList } from '@/sharing/sharedItems';
import { type Account, isStillIn, signedIn } from '../account/signedIn';
import { rowsOf } from '../server/rowsOf';
import type { ShareDevice } from '../shareDevice';
import type { ShareNotes } from './createShareNotes';
import { fetchDocs } from './fetchDocs';
import { type ItemRow, shareableOf } from './itemRows';
import { leaveShare } from './leaveShare';
import { listShares, type Shares } from './listShares';
import { type ListedShare, planPull } from './planPull';

const ONLY_VIEW =
  'You can now only view a shared note. Your latest changes there stay on this device only.';

/** Fetches changes of other people, and shares that have begun or ended. */
export function createPull(
  device: ShareDevice,
  shareNotes: ShareNotes,
  mend: (account: Account, id: string, version: number) => Promise<void>,
) {
  const { notes, share, showToast } = device;
  const {
    onWaiting,
    onLater,
    entryOf,
    setBase,
    setInfo,
    tellOnce,
    isWritten,
    takeNotesApart,
    joinedHere,
    receive,
  } = shareNotes;

  /**
   * Merges all new versions into the notes. Resolves to the local id of each share. `accepted` is the share whose invite
   * the user has just accepted: it is fetched even if they deleted it earlier.
   */
  async function pull(accepted?: string): Promise<ReadonlyMap<string, string>> {
    const placed = new Map<string, string>();
    if (accepted) joinedHere.add(accepted);
    takeNotesApart();
    const before = new Set(sharedList(notes.getState().data).map(({ info }) => info.id));
    const account = await signedIn(device);
    const shares = account && (await listShares(account.server, account.user.id));
    if (account && !shares) onLater();
    if (!shares) return placed;
    share.setState(({ pulls }) => ({ pulls: pulls + 1 }));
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
      if (!isStillIn(device, account)) break;
      // The user has ended this share during the requests.
      if (before.has(id) && !entryOf(id)) continue;
      const item = shareableOf(row);
      const listed = {
        item,
        info: infoOf(account, shares, row),
        found: docs.get(id),
        isAccepted: id === accepted,
        isWritten: isWritten(item),
        mayComeBack: device.offersUndo(),
      };
      // A share that fails doesn't stop the others.
      await update(account, listed).catch(console.error);
      if (entryOf(id)) placed.set(id, row.local_id);
    }
    return placed;
  }

  /** Brings one share up to date, as `planPull` says. */
  async function update(account: Account, listed: ListedShare): Promise<void> {
    const { item, info } = listed;
    for (const step of planPull(notes.getState(), listed, Date.now())) {
      switch (step.do) {
        case 'leave': {
          const { error } = await leaveShare(account.server, info, account.user.id);
          if (!error) setBase(info.id, null);
          break;
        }
        case 'forget deletion': {
          const { settings, updateSettings } = notes.getState();
          const { [item.localId]: _, ...syncTombstones } = settings.syncTombstones;
          updateSettings({ syncTombstones });
          break;
        }
        case 'wait':
          onWaiting();
          break;
        case 'tell only view':
          tellOnce(`${info.id}:view`, ONLY_VIEW);
          break;
        case 'update info':
          setInfo(item, step.info);
          break;
        case 'merge': {
          const { doc, version } = step.found;
          const received = receive(item, doc, { ...info, version });
          if (received === 'unreadable') await mend(account, info.id, version);
        }
      }
    }
  }

  /** The share info of an item as the server lists it. */
  function infoOf(
    { user }: Account,
    { roles, others, names }: Shares,
    { id, owner, version }: ItemRow,
  ): Omit<ShareInfo, 'sent'> {
    const mine = owner === user.id;
    const before = entryOf(id)?.info;
    const from = mine ? undefined : (names.get(owner) ?? before?.from);
    return {
      id,
      mine,
      version,
      account: user.id,
      with: others.get(id) ?? [],
      role: mine ? 'owner' : (roles.get(id) ?? 'view'),
      ...(from && { from }),
    };
  }

  /**
   * Ends local shares that the server doesn't know any more. Those of another account of the user are only paused: they go
   * on when that account signs in again.
   */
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
    endHere(missing.filter(({ info }) => left && !left.some(({ id }) => id === info.id)));
  }

  function endHere(gone: readonly SharedEntry[]): void {
    // An ended share moves the note to its day, which would close the text field: wait while the user is typing there.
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
    showToast({ kind: 'info', message, durationMs: 3500, unasked: true });
  }

  /** Removes the common versions of shares that exist neither here nor on the server. */
  function forgetBases({ items }: Shares): void {
    const listed = new Set(items.map(({ id }) => id));
    for (const id of Object.keys(basesIn(notes.getState().settings))) {
      if (!listed.has(id) && !entryOf(id)) setBase(id, null);
    }
  }

  return pull;
}
