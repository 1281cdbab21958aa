import { withRemoved } from '@/sharing/mergeDocs';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare } from '@/sharing/shareBases';
import { docFor, docHash, type ShareDoc } from '@/sharing/shareDoc';
import { boundElsewhere, type SharedEntry } from '@/sharing/sharedItems';
import { shareInfoOf } from '@/sharing/shareInfo';
import type { ShareNotes } from './createShareNotes';
import { fetchDocs } from './fetchDocs';
import { saveDoc } from './saveDoc';
import type { ShareDevice } from './shareDevice';
import { type Account, isStillIn, signedIn } from './signedIn';

const MOST_TRIES = 3;
/** The server takes no more, in bytes. */
const LARGEST = 4_000_000;
const TOO_LARGE =
  'A shared note has become too large to send. Your latest changes there stay on this phone only.';

const bytesOf = (doc: ShareDoc) => new TextEncoder().encode(JSON.stringify(doc)).length;

type Found = { readonly version: number; readonly doc: unknown };

/**
 * Makes what sends all that was changed here. `onSending` hears which version a document will be if it arrives.
 */
export function createPush(
  device: ShareDevice,
  { onLater, entryOf, setBase, setInfo, tellOnce, receive }: ShareNotes,
  onSending: (id: string, version: number) => void,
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
        if (outcome === 'failed') {
          onLater();
          return false;
        }
        if (outcome === 'refused' && bytesOf(sent) > LARGEST) {
          tellOnce(`${id}:large`, TOO_LARGE);
        }
        if (outcome === 'gone' || outcome === 'refused') return true;
        if ('saved' in outcome) {
          settle(entry, sent, outcome.saved);
          return true;
        }
        found = outcome.stale;
      }
      found ??= (await fetchDocs(account.server, [id]))?.get(id) ?? null;
      const { sent: _, ...mark } = info;
      if (!found || !isStillIn(device, account)) return true;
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

  return push;
}
