import { tombstone } from '@/model/exchange/tombstone';
import { own } from '@/model/own';
import { addPage } from '@/model/pages/pages';
import type { Block, Millis, NoteData, ShareInfo } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import type { Settings, Tombstones } from '@/model/settings';
import { applyDoc, isAlone, isKeptFrom } from './applyDoc';
import { giveWay } from './giveWay';
import { mergeDocs } from './mergeDocs';
import { basesIn, knownShare, withBase } from './shareBases';
import { docFor, docHash, historyOf, lastChange, notesIn, type ShareDoc } from './shareDoc';
import { shareInfoOf } from './shareInfo';
import { lastVersionIn, versionsAfter } from './syncedVersions';

/** After this time, the user's other devices have synced, and no longer send an earlier version. */
const LONGEST_SYNC_MS: Millis = 24 * 60 * 60_000;

const idOf = (doc: ShareDoc): string => (doc.kind === 'note' ? doc.block.id : doc.page.id);

/** Whether `doc` contains anything that `other` lacks. */
const saysMore = (doc: ShareDoc, other: ShareDoc, deleted: Tombstones): boolean =>
  docHash(mergeDocs(null, doc, other, deleted)) !== docHash(other);

/** Whether a note is on a day here, and wasn't on the page in `base`, the common version. */
const isOnDay = (note: Block, base: ShareDoc | null | undefined): boolean =>
  !note.pageId &&
  !note.shared &&
  !isAlone(note) &&
  // A note that was on the page before was moved away by the user.
  !(base === null || (base && notesIn(base).some(({ id }) => id === note.id)));

/**
 * Whether a document is probably ahead of the sync with the user's other devices. One of them has shared the note or page,
 * which is new or different here, or has moved a note to the page that is on a day here.
 */
export function isAheadOfSync(state: SavedState, doc: ShareDoc): boolean {
  const { data } = state;
  const item = { kind: doc.kind, localId: idOf(doc) };
  const info = shareInfoOf(data, item);
  const ours = docFor(data, item);
  if (!ours || (!info && docHash(ours) !== docHash(doc))) return true;
  const base = info && knownShare(state, item, info)?.base;
  const notes = doc.kind === 'page' ? doc.blocks : [];
  return notes.some(({ id }) => {
    const here = own(data.blocks, id);
    return here !== undefined && isOnDay(here, base);
  });
}

/**
 * Renames notes of the user's own that have the id of a note which comes to the shared page: copies that they kept when
 * it left the page and have changed since, and notes of an ended share, which lie on a day.
 */
const withRoomFor = (data: NoteData, doc: ShareDoc, base: ShareDoc | null | undefined): NoteData =>
  (doc.kind === 'page' ? doc.blocks : []).reduce((left, block) => {
    const item = { kind: 'note', localId: block.id } as const;
    const here = own(left.blocks, block.id);
    const ours = here && docFor(left, item);
    if (!ours) return left;
    const isRewritten =
      isKeptFrom(idOf(doc), here) && saysMore(ours, { ...item, format: doc.format, block }, {});
    return isRewritten || isOnDay(here, base) ? giveWay(left, item) : left;
  }, data);

/**
 * Merges a document from the server into the notes. Unsent changes of this device stay, and are sent with the next
 * push.
 */
export function receiveDoc(
  state: SavedState,
  doc: ShareDoc,
  listed: Omit<ShareInfo, 'sent'>,
  now: Millis,
): SavedState {
  const id = idOf(doc);
  const item = { kind: doc.kind, localId: id };
  const { syncTombstones } = state.settings;
  const info = { ...listed, sent: docHash(doc), ...historyOf(doc) };
  const merge = (base: ShareDoc | null, ours: ShareDoc) =>
    mergeDocs(base, ours, doc, syncTombstones);

  const here = shareInfoOf(state.data, item);
  const known = here && knownShare(state, item, here);
  // A note with that id which isn't shared: it came from a backup, stayed when an earlier share ended, or is as it was
  // before another device of the user shared it.
  const unshared = known ? null : docFor(state.data, item);
  const isApart = unshared !== null && saysMore(unshared, doc, syncTombstones);
  // It may have words that the user never shared, or removed before. Rename it instead of sending them to the others.
  const data = isApart ? giveWay(state.data, item) : state.data;

  const stored = own(basesIn(state.settings), info.id);
  const arrived = lastVersionIn(doc, stored);
  let merged = doc;
  if (known && here && doc.since !== undefined && doc.since < here.version) {
    merged = merge(null, known.doc);
  } else if (known && (known.isChanged || arrived)) {
    const common = here?.sent === info.sent ? doc : known.base;
    merged = merge(arrived ?? common, known.doc);
  }

  // Without a common version, a note that the user deleted on another device may have changed here since: keep a copy.
  const isUnsure = known?.isChanged && !known.base && merged.kind === 'page';
  const content = isUnsure ? { ...merged, removedBy: {} } : merged;
  const received = applyDoc(withRoomFor(data, content, known?.base), content, info);
  const applied = own(state.data.pages, id)?.locked ? withLock(received, id) : received;
  const isSettled = docHash(docFor(applied, item)) === info.sent;
  const since = arrived ?? known?.base;
  const synced = versionsAfter(doc, stored)
    .filter((version) => !isSettled || lastChange(version) > now - LONGEST_SYNC_MS)
    .flatMap((version) => (since ? { ...merge(since, version), edits: version.edits ?? [] } : []));
  const isDone = isSettled && synced.length === 0;
  const base = isDone ? null : { ...doc, version: info.version, sent: info.sent, synced };
  const goneNotes = (own(data.pages, id)?.blockIds ?? []).filter(
    (noteId) => own(data.blocks, noteId) && !own(applied.blocks, noteId),
  );
  const gonePages = Object.keys(data.pages).filter((pageId) => !own(applied.pages, pageId));
  const settings: Settings = {
    ...tombstone(state.settings, [...goneNotes, ...gonePages], now),
    shareBases: withBase(basesIn(state.settings), info.id, base),
  };
  return { data: applied, settings };
}

/** A page that was locked stays locked, also if it has just given way to another version of the same page. */
function withLock(data: NoteData, id: string): NoteData {
  const page = own(data.pages, id);
  if (!page || page.locked) return data;
  return addPage(data, { ...page, locked: true });
}
