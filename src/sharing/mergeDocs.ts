import { withOwnTime } from '@/model/join/join';
import { joinNoteSince, joinSince } from '@/model/join/joinSince';
import { PAGE, type Way } from '@/model/join/ways';
import { newId } from '@/model/newId';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import {
  lastChange,
  lastEdit,
  MOST_EDITS,
  MOST_REMOVED,
  notesIn,
  type PageDoc,
  type ShareDoc,
  type SharedNote,
  sharedNote,
  wordsOf,
} from './shareDoc';

/**
 * Three-way merge of a shared note or page. `base` is the common version. Without one everything that either side has
 * stays, except notes with a tombstone.
 */
export function mergeDocs<D extends ShareDoc>(
  base: ShareDoc | null,
  local: D,
  remote: D,
  deleted: Tombstones,
): D {
  if (local.kind === 'note' && remote.kind === 'note') {
    const before = base?.kind === 'note' ? base.block : undefined;
    return { ...remote, block: mergeNote(before, local.block, remote.block) };
  }
  if (local.kind !== 'page' || remote.kind !== 'page') return remote;
  return mergePages(base?.kind === 'page' ? base : null, local, remote, deleted) as D;
}

/**
 * How long after a note's last change it must have been deleted to stay deleted. The clocks of two devices may differ by
 * minutes, so after a shorter time the note may have been changed last.
 */
const CLOCKS_APART: Millis = 5 * 60_000;

/** The day of a note isn't merged: it is up to each device. */
function mergeNote(before: SharedNote | undefined, ours: SharedNote, theirs: SharedNote) {
  const said = (note: SharedNote) => ({ ...wordsOf(note), updatedAt: note.updatedAt });
  return sharedNote({
    ...theirs,
    ...joinNoteSince(before && said(before), said(ours), said(theirs)),
  });
}

function mergePages(
  base: PageDoc | null,
  local: PageDoc,
  remote: PageDoc,
  deleted: Tombstones,
): PageDoc {
  const old = notesOf(base);
  const ours = notesOf(local);
  const theirs = notesOf(remote);
  const gone = removedFrom(ours, theirs, { ...local.removed, ...remote.removed }, deleted);
  const join = <T>(what: (doc: PageDoc) => T, way: Way, time: (doc: PageDoc) => Millis): T => {
    const side = (doc: PageDoc) => [what(doc), time(doc)] as const;
    return joinSince(base ? what(base) : undefined, side(local), side(remote), way);
  };
  // Compare the words only: `updatedAt` may change without them.
  const order = join(
    ({ blocks }) => blocks.map((note) => ({ id: note.id, said: wordsOf(note) })),
    {},
    lastChange,
  );
  const blocks = order.flatMap(({ id }): SharedNote[] => {
    const mine = ours.get(id);
    const other = theirs.get(id);
    if (mine && other) return [mergeNote(old.get(id), mine, other)];
    const only = mine ?? other;
    const isGone = !base && only && (own(gone, id) ?? -1) >= only.updatedAt + CLOCKS_APART;
    return only && !isGone ? [only] : [];
  });
  const blockIds = blocks.map(({ id }) => id);
  const kept = new Set(blockIds);
  const looksOf = ({ page }: PageDoc) => ({ ...page, blockIds });
  const looks = join(looksOf, PAGE, ({ page }) => page.updatedAt);
  return {
    ...remote,
    page: withOwnTime({ ...looks, blockIds }, looksOf(local), looksOf(remote)),
    blocks,
    removed: Object.fromEntries(Object.entries(gone).filter(([id]) => !kept.has(id))),
  };
}

type Notes = ReadonlyMap<string, SharedNote>;
const notesOf = (doc: PageDoc | null): Notes =>
  new Map(doc?.blocks.map((note) => [note.id, note] as const));

/** The tombstones of notes on the page, of this device and of the others. */
function removedFrom(
  ours: Notes,
  theirs: Notes,
  removed: Tombstones,
  deleted: Tombstones,
): Tombstones {
  const missing = [...theirs.keys()].filter((id) => !ours.has(id) && Object.hasOwn(deleted, id));
  return { ...removed, ...Object.fromEntries(missing.map((id) => [id, own(deleted, id) ?? 0])) };
}

/**
 * The document to send: adds ids for this edit and for the versions in `syncedVersions.ts`, and tombstones for notes
 * deleted since `base`, so that a device without a common version doesn't bring them back.
 */
export function withRemoved(
  said: ShareDoc,
  base: (ShareDoc & { readonly synced?: readonly ShareDoc[] }) | null,
  deleted: Tombstones,
  account: string,
): ShareDoc {
  const synced = (base?.synced ?? []).flatMap((version) => lastEdit(version) ?? []);
  const doc = { ...said, edits: [...(base?.edits ?? []), ...synced, newId()].slice(-MOST_EDITS) };
  if (doc.kind !== 'page' || base?.kind !== 'page') return doc;
  const held = new Set(notesIn(doc).map(({ id }) => id));
  const gone = base.blocks
    .map(({ id }) => id)
    .filter((id) => !held.has(id) && Object.hasOwn(deleted, id));
  const times = gone.map((id) => [id, own(deleted, id) ?? 0] as const);
  const isGone = ([id]: readonly [string, unknown]) => !held.has(id);
  return {
    ...doc,
    removed: Object.fromEntries([...Object.entries(base.removed), ...times].filter(isGone)),
    removedBy: Object.fromEntries(
      [...Object.entries(base.removedBy ?? {}), ...gone.map((id) => [id, account] as const)]
        .filter(isGone)
        .slice(-MOST_REMOVED),
    ),
  };
}
