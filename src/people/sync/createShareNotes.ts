import { whereTheyDiffer } from '@/model/layeredMap';
import { focusKeys } from '@/model/notes/focusKeys';
import { own } from '@/model/own';
import type { Millis, NoteData, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { isTooLong } from '@/sharing/isTooLong';
import { leavesField } from '@/sharing/leavesField';
import { readShareDoc } from '@/sharing/readShareDoc';
import { isAheadOfSync, receiveDoc } from '@/sharing/receiveDoc';
import { basesIn, type ShareBase, withBase } from '@/sharing/shareBases';
import { docFor, docHash, type ShareDoc } from '@/sharing/shareDoc';
import { type SharedEntry, sharedList } from '@/sharing/sharedItems';
import { type Shareable, setShareInfo, shareInfoOf } from '@/sharing/shareInfo';
import { takeApart } from '@/sharing/takeApart';
import type { ShareDevice } from '../shareDevice';

const NEWER =
  'A shared note was changed in a newer Vellumary. Update Vellumary to see the changes.';
const TOO_LONG =
  'Somebody made a shared note too long to show. What you have of it stays as it is.';

const RETURNED = 'A note you deleted is back: somebody wrote in it meanwhile.';

/** How long a page may wait for the user's other devices. They sync within a minute, unless the user is writing. */
const LONGEST_WAIT_MS: Millis = 90_000;
/** How much of the time between two attempts counts at most. The device may have slept in between. */
const LONGEST_PAUSE_MS: Millis = 45_000;

/**
 * How many notes one share may add to this device until the application ends: several times what fits on a page. When
 * others take notes off a page, the user keeps copies. So a member who kept replacing thousands of notes would fill the
 * device until it can't start.
 */
const MOST_ADDED = 20_000;

type Events = {
  /** A change was postponed until the user has left the field or note. */
  readonly onWaiting: () => void;
  /** Something failed, or isn't due yet, and must be tried again. */
  readonly onLater: () => void;
};

/** Reads and changes the shared notes and pages in the store, for pull and push. */
export function createShareNotes(device: ShareDevice, { onWaiting, onLater }: Events) {
  const { notes, showToast } = device;
  const told = new Set<string>();

  /** Shows a toast once per key until the application ends. */
  function tellOnce(key: string, message: string): void {
    if (told.has(key)) return;
    told.add(key);
    showToast({ kind: 'info', message, durationMs: 4000, unasked: true });
  }

  const entryOf = (id: string): SharedEntry | undefined =>
    sharedList(notes.getState().data).find(({ info }) => info.id === id);

  const setBase = (id: string, base: ShareBase | null): void => {
    const { settings, updateSettings } = notes.getState();
    updateSettings({ shareBases: withBase(basesIn(settings), id, base) });
  };

  const setInfo = (item: Shareable, info: ShareInfo | undefined): void =>
    notes.getState().changeNotes((data) => setShareInfo(data, item, info));

  /** Whether the user is typing in this shared note, or anywhere on this shared page. */
  function isWritten({ kind, localId }: Shareable): boolean {
    const { data } = notes.getState();
    const written = own(data.blocks, device.editing() ?? '');
    if (kind === 'note') return written?.id === localId;
    return written?.pageId === localId || pageAt(data, device.focusedKey() ?? '')?.id === localId;
  }

  /** A sync with the user's other device can bring a note onto a shared page that is also shared by itself. */
  function takeNotesApart(): void {
    const written = own(notes.getState().data.blocks, device.editing() ?? '');
    if (!written?.shared) notes.getState().changeNotes(takeApart);
  }

  /** Whether the change would affect the text field in which the user is typing. */
  function disturbs(before: NoteData, after: NoteData): boolean {
    const key = device.focusedKey() ?? '';
    if (pageWords(before, key) !== pageWords(after, key)) return true;
    const written = own(before.blocks, device.editing() ?? '');
    const now = written && own(after.blocks, written.id);
    if (!written || now === written) return false;
    // A note that leaves its page disappears from the screen, with its text field.
    if (now?.pageId !== written.pageId) return true;
    return !leavesField(written, now, key);
  }

  /** The shares that the user has joined on this device, until their first document arrives. */
  const joinedHere = new Set<string>();

  /** How long each share has waited for the user's other devices, and the time of the last attempt. */
  const waits = new Map<string, { readonly waited: Millis; readonly at: Millis }>();

  /**
   * Whether a share must wait for a sync with the user's other devices. Only they know what the user has removed, moved or
   * locked there before.
   */
  function waitsForDevices(doc: ShareDoc, id: string): boolean {
    const state = notes.getState();
    if (!state.settings.syncProvider || joinedHere.has(id) || !isAheadOfSync(state, doc)) {
      waits.delete(id);
      return false;
    }
    // There is no sync while the user is writing, so the time only counts from then on.
    if (device.editing() !== null) {
      waits.delete(id);
      return true;
    }
    const now = Date.now();
    const before = waits.get(id) ?? { waited: 0, at: now };
    const pause = Math.min(Math.max(now - before.at, 0), LONGEST_PAUSE_MS);
    const waited = before.waited + pause;
    waits.set(id, { waited, at: now });
    return waited < LONGEST_WAIT_MS;
  }

  /** The notes and pages that this device shares for the first time, by their ids, with the hash of what it uploads. */
  const uploads = new Map<string, { readonly sent: string; readonly isUnderway: boolean }>();

  /** Uploads a note or page. Until its share is stored here, a pull would take it for that of another device. */
  async function whileUploading<T>(item: Shareable, upload: () => Promise<T>): Promise<T> {
    const sent = docHash(docFor(notes.getState().data, item));
    uploads.set(item.localId, { sent, isUnderway: true });
    try {
      return await upload();
    } finally {
      uploads.set(item.localId, { sent, isUnderway: false });
    }
  }

  /** The number of notes that each share has added since the application started. */
  const added = new Map<string, number>();

  /** Notes deleted by others, or by the user on another device. If one comes back, its deletion was undone there. */
  const deletedElsewhere = new Set<string>();

  /** Whether the document is this device's own first upload, whose response was lost. Then stores its share. */
  function isOwnUpload(item: Shareable, doc: ShareDoc, info: Omit<ShareInfo, 'sent'>): boolean {
    const sent = docHash(doc);
    const isKnown = shareInfoOf(notes.getState().data, item) !== undefined;
    if (!info.mine || isKnown || uploads.get(item.localId)?.sent !== sent) return false;
    setInfo(item, { ...info, sent });
    setBase(info.id, { ...doc, version: info.version, sent });
    return true;
  }

  /** Merges a document from the server into the notes, unless that would disturb the user's typing. */
  function receive(
    item: Shareable,
    value: unknown,
    info: Omit<ShareInfo, 'sent'>,
  ): 'taken' | 'later' | 'unreadable' {
    const doc = readShareDoc(value, item);
    if (!doc) return 'unreadable';
    if (doc === 'newer') {
      tellOnce(info.id, NEWER);
      return 'later';
    }
    if (isTooLong(doc)) {
      tellOnce(`${info.id}:long`, TOO_LONG);
      return 'unreadable';
    }
    if (uploads.get(item.localId)?.isUnderway) {
      onLater();
      return 'later';
    }
    if (isOwnUpload(item, doc, info)) return 'taken';
    if (waitsForDevices(doc, info.id)) {
      if (device.editing() === null) {
        device.syncDevices();
        onLater();
      } else onWaiting();
      return 'later';
    }
    const before = notes.getState();
    const { data, settings } = receiveDoc(before, doc, info, Date.now());
    if (disturbs(before.data, data)) {
      onWaiting();
      return 'later';
    }
    const arrived = notesOnlyIn(data, before.data);
    const sum = (added.get(info.id) ?? 0) + arrived.length;
    if (sum > MOST_ADDED) {
      tellOnce(`${info.id}:long`, TOO_LONG);
      return 'unreadable';
    }
    added.set(info.id, sum);
    joinedHere.delete(info.id);
    before.changeNotes(() => data);
    before.updateSettings({ syncTombstones: settings.syncTombstones });
    // Only the base of this share: the note may also be on a shared page, to which the change must still be sent.
    setBase(info.id, own(basesIn(settings), info.id) ?? null);
    const returned = arrived.filter((id) => !deletedElsewhere.delete(id));
    for (const id of notesOnlyIn(before.data, data)) deletedElsewhere.add(id);
    if (bringsBackDeleted(before, returned, item)) {
      showToast({ kind: 'info', message: RETURNED, durationMs: 5000, unasked: true });
    }
    return 'taken';
  }

  return {
    onWaiting,
    onLater,
    tellOnce,
    entryOf,
    setBase,
    setInfo,
    isWritten,
    takeNotesApart,
    joinedHere,
    whileUploading,
    receive,
  };
}

/** The ids of the notes that `data` has and `other` lacks. */
function notesOnlyIn(data: NoteData, other: NoteData): readonly string[] {
  const [here, there] = whereTheyDiffer(data.blocks, other.blocks);
  return Object.keys(here).filter((id) => !Object.hasOwn(there, id));
}

/** Whether one of the notes that have arrived with a shared page had been deleted by the user. */
const bringsBackDeleted = (
  { data, settings }: SavedState,
  arrived: readonly string[],
  { kind, localId }: Shareable,
): boolean =>
  // A page that the user has just joined again brings all its notes back.
  kind === 'page' &&
  own(data.pages, localId)?.shared !== undefined &&
  arrived.some((id) => own(settings.syncTombstones, id) !== undefined);

/** The page whose title or subtitle has this focus key. */
const pageAt = ({ pages }: NoteData, key: string) => own(pages, key.slice(key.indexOf(':') + 1));

function pageWords(data: NoteData, key: string): string | undefined {
  const page = pageAt(data, key);
  if (!page) return undefined;
  return key === focusKeys.pageTitle(page.id) ? page.title : page.subtitle;
}

export type ShareNotes = ReturnType<typeof createShareNotes>;
