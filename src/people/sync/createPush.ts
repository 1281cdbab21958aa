import { isTooLong } from '@/sharing/isTooLong';
import { withRemoved } from '@/sharing/mergeDocs';
import { readShareDoc } from '@/sharing/readShareDoc';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare } from '@/sharing/shareBases';
import { docFor, docHash, type ShareDoc } from '@/sharing/shareDoc';
import { boundElsewhere, type SharedEntry } from '@/sharing/sharedItems';
import { shareInfoOf } from '@/sharing/shareInfo';
import { type Account, isStillIn, signedIn } from '../account/signedIn';
import type { ShareDevice } from '../shareDevice';
import type { ShareNotes } from './createShareNotes';
import { fetchDocs } from './fetchDocs';
import { saveDoc } from './saveDoc';

const MOST_TRIES = 3;
/** The server takes no more, in bytes. */
const LARGEST = 4_000_000;
const TOO_LARGE =
  'A shared note has become too large to send. Your latest changes there stay on this device only.';

const NO_ROOM_OF_OURS =
  'You share as much as fits on Vellumary’s server. Your latest changes to a shared note stay on this device only.';
const NO_ROOM =
  'Whoever shares a note with you has no room left on Vellumary’s server. Your latest changes there stay on this device only.';

const bytesOf = (doc: ShareDoc) => new TextEncoder().encode(JSON.stringify(doc)).length;

type Found = { readonly version: number; readonly doc: unknown };

type Events = {
  /** Which version a document will be if it arrives. */
  readonly onSending: (id: string, version: number) => void;
  /** The server takes nothing more for something: its sharing has ended, or the user may only read it. */
  readonly onClosed: () => void;
};

/** Makes what sends all that was changed here. */
export function createPush(
  device: ShareDevice,
  { onLater, entryOf, setBase, setInfo, tellOnce, receive }: ShareNotes,
  { onSending, onClosed }: Events,
) {
  const { notes } = device;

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
      // It was deleted here. The others hear of that once it can't be undone.
      if (!entry) onLater();
      if (!entry || !isStillIn(device, account) || boundElsewhere(entry.info, account.user.id))
        return true;
      const { info } = entry;
      const known = knownShare(state, entry, info);
      if (!known?.isChanged) {
        if (known) setBase(id, null);
        return true;
      }
      if (shareAccess(info) === 'read') return true;
      const { doc, base } = known;
      let found: Found | null = null;
      const isKnown = base?.version === info.version && base.sent === info.sent;
      // What was sent before may have arrived, and only the answer was lost.
      if (isKnown && !base.underway) {
        const sent = withRemoved(doc, base, state.settings.syncTombstones, account.user.id);
        if (isTooLong(sent)) {
          tellOnce(`${id}:large`, TOO_LARGE);
          return true;
        }
        setBase(id, { ...base, underway: sent });
        onSending(id, info.version + 1);
        // Others would take it for damage.
        if (!readShareDoc(sent, entry)) return true;
        const outcome = await saveDoc(account.server, id, sent, info.version);
        if (outcome === 'failed') {
          onLater();
          return false;
        }
        if (outcome === 'refused' && bytesOf(sent) > LARGEST) {
          tellOnce(`${id}:large`, TOO_LARGE);
        } else if (outcome === 'refused' || outcome === 'gone') onClosed();
        if (outcome === 'full') tellOnce(`${id}:full`, info.mine ? NO_ROOM_OF_OURS : NO_ROOM);
        if (typeof outcome === 'string') return true;
        if ('saved' in outcome) {
          settle(entry, sent, outcome.saved);
          return true;
        }
        found = outcome.stale;
      }
      found ??= (await fetchDocs(account.server, [id]))?.get(id) ?? null;
      const { sent: _, ...mark } = info;
      if (!found || !isStillIn(device, account)) return true;
      const received = receive(entry, found.doc, { ...mark, version: found.version });
      if (received === 'unreadable') return mend(account, id, found.version);
      if (received === 'later') return true;
    }
    return true;
  }

  const mended = new Set<string>();

  /**
   * Puts what is here in the place of a version that nobody can read: whoever may write there can have left
   * anything, past the application. Once in a run, or two devices could go on for ever.
   */
  async function mend(account: Account, id: string, version: number): Promise<true> {
    const state = notes.getState();
    const entry = entryOf(id);
    const known = entry && knownShare(state, entry, entry.info);
    if (!known || mended.has(id) || shareAccess(entry.info) === 'read') return true;
    mended.add(id);
    const { doc } = known;
    // The server takes from each person only what they deleted themselves.
    const base = known.base?.kind === 'page' ? { ...known.base, removedBy: {} } : known.base;
    const whole = withRemoved(doc, base, state.settings.syncTombstones, account.user.id);
    const sent = { ...whole, since: entry.info.version };
    if (!readShareDoc(sent, entry) || isTooLong(sent)) return true;
    const outcome = await saveDoc(account.server, id, sent, version);
    if (typeof outcome === 'object' && 'saved' in outcome) settle(entry, sent, outcome.saved);
    return true;
  }

  /** The others have what was sent. What was changed here meanwhile goes next. */
  function settle(entry: SharedEntry, doc: ShareDoc, version: number) {
    const { id } = entry.info;
    const { data } = notes.getState();
    const info = shareInfoOf(data, entry);
    if (info?.id !== id) return;
    const sent = docHash(doc);
    setInfo(entry, { ...info, version, sent, edits: doc.edits ?? [] });
    const isSettled = docHash(docFor(data, entry)) === sent;
    setBase(id, isSettled ? null : { ...doc, version, sent });
  }

  return { push, mend };
}
