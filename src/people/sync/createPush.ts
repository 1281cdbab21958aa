import { own } from '@/model/own';
import { isTooLong } from '@/sharing/isTooLong';
import { withRemoved } from '@/sharing/mergeDocs';
import { readShareDoc } from '@/sharing/readShareDoc';
import { shareAccess } from '@/sharing/shareAccess';
import { basesIn, knownShare } from '@/sharing/shareBases';
import { docFor, docHash, historyOf, type ShareDoc } from '@/sharing/shareDoc';
import type { SharedEntry } from '@/sharing/sharedItems';
import { shareInfoOf } from '@/sharing/shareInfo';
import { versionsAfter } from '@/sharing/syncedVersions';
import { type Account, isStillIn, signedIn } from '../account/signedIn';
import type { ShareDevice } from '../shareDevice';
import type { ShareNotes } from './createShareNotes';
import { type DocRow, fetchDocs } from './fetchDocs';
import { type PushStep, planPush } from './planPush';
import { type SaveOutcome, saveDoc } from './saveDoc';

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

type Events = {
  /** Before a document is sent, with the version that it will get. */
  readonly onSending: (id: string, version: number) => void;
  /** The server refuses a share: it has ended, or the user may only read it now. */
  readonly onClosed: () => void;
};

/** Sends local changes of shared notes and pages to the server. */
export function createPush(
  device: ShareDevice,
  { onLater, entryOf, setBase, setInfo, tellOnce, takeNotesApart, receive }: ShareNotes,
  { onSending, onClosed }: Events,
) {
  const { notes } = device;

  /** Sends all unsent changes. Only shares with a stored common version can have any. */
  async function push(): Promise<void> {
    takeNotesApart();
    for (const id of Object.keys(basesIn(notes.getState().settings))) {
      const account = await signedIn(device);
      if (!account) return;
      const isReached = await pushItem(account, id).catch((error: unknown) => {
        // A share that fails doesn't stop the others.
        console.error(error);
        return true;
      });
      if (!isReached) return;
    }
  }

  /** Resolves to false when the server can't be reached, so that the other shares needn't be tried. */
  async function pushItem(account: Account, id: string): Promise<boolean> {
    for (let tries = 0; tries < MOST_TRIES; tries += 1) {
      const entry = entryOf(id);
      // A deleted note: `pull` tells the server once the deletion can't be undone.
      if (!entry) onLater();
      if (!entry || !isStillIn(device, account)) return true;
      const step = planPush(notes.getState(), entry, account.user.id);
      switch (step.do) {
        case 'nothing':
          return true;
        case 'forget base':
          setBase(id, null);
          return true;
        case 'merge':
          if (!(await merge(account, entry, null))) return true;
          break;
        case 'send': {
          const outcome = await send(account, entry, step);
          if (outcome === 'unreached') return false;
          if (typeof outcome === 'string' || 'saved' in outcome) return true;
          if (!(await merge(account, entry, outcome.stale))) return true;
        }
      }
    }
    return true;
  }

  /**
   * Merges the server's later version, which is downloaded unless it is `known`. Resolves to whether the next step can
   * be planned at once.
   */
  async function merge(
    account: Account,
    { info, ...item }: SharedEntry,
    known: DocRow | null,
  ): Promise<boolean> {
    const found = known ?? (await fetchDocs(account.server, [info.id]))?.get(info.id);
    if (!found || !isStillIn(device, account)) return false;
    const { sent: _, ...rest } = info;
    const received = receive(item, found.doc, { ...rest, version: found.version });
    if (received === 'unreadable') await mend(account, info.id, found.version);
    return received === 'taken';
  }

  async function send(
    { server }: Account,
    entry: SharedEntry,
    { doc, base }: Extract<PushStep, { do: 'send' }>,
  ): Promise<SaveOutcome> {
    const { id, version, mine } = entry.info;
    if (isTooLong(doc)) tellOnce(`${id}:large`, TOO_LARGE);
    // Other devices would take a document that they can't read for damage, and overwrite it.
    if (isTooLong(doc) || !readShareDoc(doc, entry)) return 'refused';
    setBase(id, { ...base, underway: doc });
    onSending(id, version + 1);
    const outcome = await saveDoc(server, id, doc, version);
    if (outcome === 'failed' || outcome === 'unreached') onLater();
    else if (outcome === 'full') tellOnce(`${id}:full`, mine ? NO_ROOM_OF_OURS : NO_ROOM);
    else if (outcome === 'refused' && bytesOf(doc) > LARGEST) tellOnce(`${id}:large`, TOO_LARGE);
    else if (outcome === 'refused' || outcome === 'gone') onClosed();
    else if ('saved' in outcome) settle(entry, doc, outcome.saved);
    return outcome;
  }

  const mended = new Set<string>();

  /**
   * Replaces a damaged document on the server by the one of this device. Any member can save one there without the
   * application. Only once per share until the application ends: two devices might overwrite each other endlessly.
   */
  async function mend(account: Account, id: string, version: number): Promise<void> {
    const state = notes.getState();
    const entry = entryOf(id);
    const known = entry && knownShare(state, entry, entry.info);
    if (!known || mended.has(id) || shareAccess(entry.info) === 'read') return;
    mended.add(id);
    const { doc } = known;
    // The server takes from each person only what they deleted themselves.
    const base = known.base?.kind === 'page' ? { ...known.base, removedBy: {} } : known.base;
    const whole = withRemoved(doc, base, state.settings.syncTombstones, account.user.id);
    const sent = { ...whole, since: entry.info.version };
    if (!readShareDoc(sent, entry) || isTooLong(sent)) return;
    const outcome = await saveDoc(account.server, id, sent, version);
    if (typeof outcome === 'object' && 'saved' in outcome) settle(entry, sent, outcome.saved);
  }

  /** Stores the new version after a successful save. Changes made since then stay unsent. */
  function settle(entry: SharedEntry, doc: ShareDoc, version: number) {
    const { id } = entry.info;
    const { data } = notes.getState();
    const info = shareInfoOf(data, entry);
    if (info?.id !== id) return;
    const sent = docHash(doc);
    setInfo(entry, { ...info, version, sent, ...historyOf(doc) });
    const isSettled = docHash(docFor(data, entry)) === sent;
    const synced = versionsAfter(doc, own(basesIn(notes.getState().settings), id));
    setBase(id, isSettled && synced.length === 0 ? null : { ...doc, version, sent, synced });
  }

  return { push, mend };
}
