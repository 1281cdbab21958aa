import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Millis, NoteData, ShareInfo } from '@/model/records';
import { endShare } from '@/sharing/applyDoc';
import { leavesField } from '@/sharing/leavesField';
import { withRemoved } from '@/sharing/mergeDocs';
import { readShareDoc } from '@/sharing/readShareDoc';
import { receiveDoc } from '@/sharing/receiveDoc';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare, type ShareBase, withBase } from '@/sharing/shareBases';
import { docFor, docHash, type ShareDoc } from '@/sharing/shareDoc';
import { boundElsewhere, type SharedEntry, sharedList } from '@/sharing/sharedItems';
import { type ShareKind, setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import { fetchDocs } from './fetchDocs';
import type { ItemRow } from './itemRows';
import { listShares, type Shares } from './listShares';
import { rowsOf } from './rowsOf';
import { saveDoc } from './saveDoc';
import type { ShareDevice } from './shareDevice';
import { type Account, signedIn } from './signedIn';

/** Until then a deletion can be undone. */
const UNDO_MS: Millis = 15_000;
const MOST_TRIES = 3;

const NEWER =
  'A shared note was changed in a newer Vellumary. Update Vellumary to see the changes.';
const ONLY_VIEW =
  'You can now only view a shared note. Your latest changes there stay on this phone only.';

type Events = {
  /** Something waits until the user has left the field that it would change. */
  readonly onWaiting: () => void;
  /** A document was sent, and if it arrives, it will be this version. */
  readonly onSending: (id: string, version: number) => void;
};

/**
 * Brings what others changed, and sends what was changed here. Neither must run while the other does. Whatever
 * fails is left as it is, for the next time.
 */
export function createExchange(device: ShareDevice, { onWaiting, onSending }: Events) {
  const { notes, share, showToast } = device;
  const told = new Set<string>();

  /** Once for a note or page in a run. */
  function tellOnce(key: string, message: string): void {
    if (told.has(key)) return;
    told.add(key);
    showToast({ kind: 'info', message, durationMs: 4000 });
  }

  const entryOf = (id: string): SharedEntry | undefined =>
    sharedList(notes.getState().data).find(({ info }) => info.id === id);

  const setBase = (id: string, base: ShareBase | null): void => {
    const { settings, updateSettings } = notes.getState();
    updateSettings({ shareBases: withBase(basesIn(settings), id, base) });
  };

  const setInfo = (kind: ShareKind, id: string, info: ShareInfo | undefined): void =>
    notes.getState().changeNotes((data) => setShareInfo(data, kind, id, info));

  /** Whether the user would write on as if nothing had happened. */
  function disturbs(before: NoteData, after: NoteData): boolean {
    const written = own(before.blocks, device.editing() ?? '');
    const now = written && own(after.blocks, written.id);
    if (!written || now === written) return false;
    return !leavesField(written, now, device.focusedKey() ?? '');
  }

  /** Takes in what the server has of a note or page. */
  function receive(
    { kind, localId }: Pick<SharedEntry, 'kind' | 'localId'>,
    value: unknown,
    mark: Omit<ShareInfo, 'sent'>,
  ): boolean {
    const doc = readShareDoc(value, { kind, localId });
    if (doc === 'newer') tellOnce(mark.id, NEWER);
    if (!doc || doc === 'newer') return false;
    const before = notes.getState();
    const { data, settings } = receiveDoc(before, doc, mark, Date.now());
    if (disturbs(before.data, data)) {
      onWaiting();
      return false;
    }
    before.changeNotes(() => data);
    const { shareBases, syncTombstones } = settings;
    before.updateSettings({ shareBases, syncTombstones });
    return true;
  }

  /**
   * Brings what is new. Answers under which id each shared note or page is here. `accepted` is the item
   * whose invite the user has just accepted, even if they deleted it once.
   */
  async function pull(accepted?: string): Promise<ReadonlyMap<string, string>> {
    const placed = new Map<string, string>();
    const account = await signedIn(device);
    const shares = account && (await listShares(account.server, account.user.id));
    if (!shares) return placed;
    const isNew = ({ id, version }: ItemRow) => version > (entryOf(id)?.info.version ?? -1);
    const isWanted = (item: ItemRow) => isNew(item) || item.id === accepted;
    const ids = shares.items.filter(isWanted).map(({ id }) => id);
    const docs = await fetchDocs(account.server, ids);
    if (!docs || !isStill(account)) return placed;
    await endMissing(account, shares);
    forgetBases(shares);
    for (const item of shares.items) {
      if (!isStill(account)) break;
      if (await isLeft(account, item, accepted)) continue;
      const found = docs.get(item.id);
      const mark = markOf(account, shares, item);
      if (entryOf(item.id)) updateMark(item, mark);
      const { kind, local_id: localId } = item;
      const here = shareInfoOf(notes.getState().data, kind, localId);
      // Another share has the note, maybe one of another account.
      if (here && here.id !== item.id) continue;
      const version = found?.version ?? 0;
      if (found && version > (here?.version ?? -1)) {
        receive({ kind, localId }, found.doc, { ...mark, version });
      }
      if (entryOf(item.id)) placed.set(item.id, localId);
    }
    return placed;
  }

  /** Nobody has signed out meanwhile. */
  const isStill = ({ user }: Account) => share.getState().user?.id === user.id;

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

  /** What somebody may do, and who the others are, changes without a new version. */
  function updateMark({ id, kind, local_id: localId }: ItemRow, mark: Omit<ShareInfo, 'sent'>) {
    const state = notes.getState();
    const before = shareInfoOf(state.data, kind, localId);
    if (before?.id !== id) return;
    const { version, sent } = before;
    const after = { ...mark, version, sent };
    if (isSame(before, after)) return;
    const isDemoted = shareAccess(before) === 'full' && shareAccess(after) === 'read';
    if (isDemoted && knownShare(state, kind, localId, before)?.isChanged) {
      tellOnce(`${id}:view`, ONLY_VIEW);
    }
    setInfo(kind, localId, after);
  }

  /** Whoever deleted a shared note has left it, or ended it when it was theirs. */
  async function isLeft(account: Account, item: ItemRow, accepted?: string): Promise<boolean> {
    const { id, kind, local_id: localId } = item;
    const { data, settings, updateSettings } = notes.getState();
    const { [localId]: deletedAt, ...others } = settings.syncTombstones;
    if (deletedAt === undefined || docFor(data, kind, localId)) return false;
    // Without a base this device never had it: the user has accepted it on another one.
    if (id === accepted || !own(basesIn(settings), id)) {
      updateSettings({ syncTombstones: others });
      return false;
    }
    if (Date.now() - deletedAt <= UNDO_MS) return true;
    const { user, server } = account;
    const { error } =
      item.owner === user.id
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
    const ended = missing.filter(({ info }) => left && !left.some(({ id }) => id === info.id));
    for (const { kind, localId, info } of ended) {
      notes.getState().changeNotes((data) => endShare(data, kind, localId));
      setBase(info.id, null);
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

  /** Sends what was changed here. What nobody has changed has no base, so it isn't even looked at. */
  async function push(): Promise<void> {
    for (const id of Object.keys(basesIn(notes.getState().settings))) {
      const account = await signedIn(device);
      if (!account || !(await pushItem(account, id))) return;
    }
  }

  /** Answers whether it makes sense to go on with others. */
  async function pushItem(account: Account, id: string): Promise<boolean> {
    for (let tries = 0; tries < MOST_TRIES; tries += 1) {
      const state = notes.getState();
      const entry = entryOf(id);
      if (!entry || !isStill(account) || boundElsewhere(entry.info, account.user.id)) return true;
      const { kind, localId, info } = entry;
      const known = knownShare(state, kind, localId, info);
      if (!known?.isChanged) {
        if (known) setBase(id, null);
        return true;
      }
      if (shareAccess(info) === 'read') return true;
      const { doc, base } = known;
      let found: Found | null = null;
      if (base?.version === info.version && base.sent === info.sent) {
        setBase(id, { ...base, sending: docHash(doc) });
        onSending(id, info.version + 1);
        const sent = withRemoved(doc, base, state.settings.syncTombstones, account.user.id);
        const outcome = await saveDoc(account.server, id, sent, info.version);
        if (outcome === 'failed') return false;
        if (outcome === 'gone' || outcome === 'refused') return true;
        if ('saved' in outcome) {
          settle(entry, sent, outcome.saved);
          return true;
        }
        found = outcome.stale;
      }
      found ??= (await fetchDocs(account.server, [id]))?.get(id) ?? null;
      const { sent: _, ...mark } = info;
      if (!found || !isStill(account)) return true;
      if (!receive(entry, found.doc, { ...mark, version: found.version })) return true;
    }
    return true;
  }

  /** The others have what was sent. What was changed here meanwhile goes next. */
  function settle({ kind, localId, info: { id } }: SharedEntry, doc: ShareDoc, version: number) {
    const { data } = notes.getState();
    const info = shareInfoOf(data, kind, localId);
    if (info?.id !== id) return;
    const sent = docHash(doc);
    setInfo(kind, localId, { ...info, version, sent });
    const isSettled = docHash(docFor(data, kind, localId)) === sent;
    setBase(id, isSettled ? null : { ...doc, version, sent });
  }

  return { pull, push };
}

type Found = { readonly version: number; readonly doc: unknown };
