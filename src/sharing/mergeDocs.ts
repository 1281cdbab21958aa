import { canonicalText } from '@/model/exchange/canonicalText';
import { merge3, mergeBlock3, mergeList3 } from '@/model/exchange/threeWayMerge';
import { isSame } from '@/model/isSame';
import { mapChanged } from '@/model/mapChanged';
import { own } from '@/model/own';
import type { TallyRow } from '@/model/records';
import type { Tombstones } from '@/model/settings';
import { notesIn, type PageDoc, type ShareDoc, type SharedNote, wordsOf } from './shareDoc';

/**
 * What two sides made of a shared note or page. The base is what they last had in common. Without one all
 * that either side has stays, unless it is known to be deleted.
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

/** Every device must choose the same one. */
function isLater<T extends { readonly updatedAt: number }>(a: T, b: T): boolean {
  if (a.updatedAt !== b.updatedAt) return a.updatedAt > b.updatedAt;
  return canonicalText(a) > canonicalText(b);
}

function mergeNote(
  base: SharedNote | undefined,
  local: SharedNote,
  remote: SharedNote,
): SharedNote {
  const merged = isSame(wordsOf(local), wordsOf(remote))
    ? remote
    : mergeBlock3(base, local, remote, isLater(local, remote));
  // An edit that comes back counts once.
  return base && local.updatedAt !== remote.updatedAt
    ? withBothCounts(merged, base, local, remote)
    : merged;
}

/** Of two people who count the same thing at one moment, each has counted something else. */
function withBothCounts(merged: SharedNote, ...notes: readonly SharedNote[]): SharedNote {
  const [base, local, remote] = notes.map(countsIn);
  const countBoth = (row: TallyRow): TallyRow => {
    const [old, ours, theirs] = [base, local, remote].map((counts) => counts?.get(row.id));
    if (old === undefined || ours === undefined || theirs === undefined) return row;
    const count = Math.max(0, ours + theirs - old);
    return count === row.count ? row : { ...row, count };
  };
  const segments = mapChanged(merged.segments, (segment) => {
    if (segment.type !== 'tally') return segment;
    const items = mapChanged(segment.items, countBoth);
    return items === segment.items ? segment : { ...segment, items };
  });
  return segments === merged.segments ? merged : { ...merged, segments };
}

const countsIn = ({ segments }: SharedNote): ReadonlyMap<string, number> =>
  new Map(
    segments
      .flatMap((segment) => (segment.type === 'tally' ? segment.items : []))
      .map(({ id, count }) => [id, count]),
  );

function mergePages(
  base: PageDoc | null,
  local: PageDoc,
  remote: PageDoc,
  deleted: Tombstones,
): PageDoc {
  const localWins = isLater(local.page, remote.page);
  const [old, ours, theirs] = [notesOf(base), notesOf(local), notesOf(remote)];
  const gone = removedFrom(ours, theirs, { ...local.removed, ...remote.removed }, deleted);
  // A time that changed says nothing, so a note counts as changed only by its words.
  const said = (notes: Notes) => [...notes.values()].map(wordsOf);
  const order = mergeList3(said(old), said(ours), said(theirs), localWins, (_, one) => [one]);
  const blocks = order.flatMap(({ id }): SharedNote[] => {
    const [mine, other] = [ours.get(id), theirs.get(id)];
    if (mine && other) return [mergeNote(old.get(id), mine, other)];
    const only = mine ?? other;
    const isGone = !old.has(id) && only && (own(gone, id) ?? -1) >= only.updatedAt;
    return only && !isGone ? [only] : [];
  });
  const blockIds = blocks.map(({ id }) => id);
  const kept = new Set(blockIds);
  const { blockIds: _, ...page } = merge3(
    { ...base?.page } as PageDoc['page'],
    { ...local.page, blockIds },
    { ...remote.page, blockIds },
    localWins,
  );
  return {
    ...remote,
    page: { ...page, updatedAt: Math.max(local.page.updatedAt, remote.page.updatedAt), blockIds },
    blocks,
    removed: Object.fromEntries(Object.entries(gone).filter(([id]) => !kept.has(id))),
  };
}

type Notes = ReadonlyMap<string, SharedNote>;
const notesOf = (doc: PageDoc | null): Notes =>
  new Map(doc?.blocks.map((note) => [note.id, note] as const));

/** What was deleted from the page, on this device and elsewhere. */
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
 * The document to send: with it goes what was deleted here since the base, so that nobody who knows no base
 * brings it back.
 */
export function withRemoved(
  doc: ShareDoc,
  base: ShareDoc | null,
  deleted: Tombstones,
  account: string,
): ShareDoc {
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
      [...Object.entries(base.removedBy ?? {}), ...gone.map((id) => [id, account] as const)].filter(
        isGone,
      ),
    ),
  };
}
