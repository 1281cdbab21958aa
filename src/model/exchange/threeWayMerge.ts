// Merges what two sides made of a common earlier version. Each function takes that base, the local and
// the remote version, and which side wins where both changed the same thing.

import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Block, Segment } from '@/model/records';
import { weave } from '@/model/weave';
import { isPlainRecord } from './checkRecords';

type WithId = { readonly id: string };
type PlainRecord = Readonly<Record<string, unknown>>;

/** Any value. Undefined stands for one that a side doesn't have. */
export function merge3<T>(base: T, local: T, remote: T, localWins: boolean): T {
  if (isSame(local, base)) return remote;
  if (isSame(remote, base) || isSame(local, remote)) return local;
  const old: unknown = base ?? [];
  if (isListWithIds(local) && isListWithIds(remote) && isListWithIds(old)) {
    const mergeItem = (before: WithId | undefined, ours: WithId, theirs: WithId) => [
      merge3(before, ours, theirs, localWins) as WithId,
    ];
    return mergeList3(old, local, remote, localWins, mergeItem) as T;
  }
  if (isPlainRecord(base) && isPlainRecord(local) && isPlainRecord(remote)) {
    return mergeRecord3(base, local, remote, localWins) as T;
  }
  return localWins ? local : remote;
}

function isListWithIds(value: unknown): value is readonly WithId[] {
  return (
    Array.isArray(value) &&
    value.every((item) => isPlainRecord(item) && typeof item.id === 'string')
  );
}

/** Member by member: one that a side removed and the other left alone is gone. */
function mergeRecord3(
  base: PlainRecord,
  local: PlainRecord,
  remote: PlainRecord,
  localWins: boolean,
): PlainRecord {
  const names = new Set([...Object.keys(local), ...Object.keys(remote), ...Object.keys(base)]);
  const members = [...names].map((name) => [
    name,
    merge3(own(base, name), own(local, name), own(remote, name), localWins),
  ]);
  return Object.fromEntries(members.filter(([, value]) => value !== undefined));
}

/**
 * Item by item. The order is that of the side which moved items, or else of the winner. An item that
 * one side removed and the other changed stays.
 */
function mergeList3<T extends WithId>(
  base: readonly T[],
  local: readonly T[],
  remote: readonly T[],
  localWins: boolean,
  mergeItem: (base: T | undefined, local: T, remote: T) => readonly T[],
): T[] {
  const localMoved = isReordered(base, local);
  const localLeads = localMoved === isReordered(base, remote) ? localWins : localMoved;
  const [leading, following] = localLeads ? [local, remote] : [remote, local];
  const [old, ours, theirs] = [base, local, remote].map(byId) as [ById<T>, ById<T>, ById<T>];
  return weave(leading.map(idOf), following.map(idOf), 'top').flatMap((id) => {
    const [before, mine, other] = [old.get(id), ours.get(id), theirs.get(id)];
    if (mine && other) return mergeItem(before, mine, other);
    const only = mine ?? other;
    return !only || (before && isSame(only, before)) ? [] : [only];
  });
}

type ById<T> = ReadonlyMap<string, T>;
const idOf = ({ id }: WithId) => id;
const byId = <T extends WithId>(list: readonly T[]): ById<T> =>
  new Map(list.map((item) => [item.id, item]));

function isReordered(base: readonly WithId[], side: readonly WithId[]): boolean {
  const [old, recent] = [byId(base), byId(side)];
  const shared = side.map(idOf).filter((id) => old.has(id));
  const before = base.map(idOf).filter((id) => recent.has(id));
  return shared.some((id, index) => id !== before[index]);
}

/**
 * As any list, but of a segment that the sides made different things of, both versions stay, the
 * winner's first: a text rewritten by both, or one that became a list here and was edited there.
 */
export function mergeSegments3(
  base: readonly Segment[] = [],
  local: readonly Segment[],
  remote: readonly Segment[],
  localWins: boolean,
): Segment[] {
  const taken = new Set([...base, ...local, ...remote].map(idOf));
  const merged = mergeList3(base, local, remote, localWins, (old, ours, theirs) => {
    if (!areApart(old, ours, theirs)) return [merge3(old, ours, theirs, localWins) as Segment];
    const [winner, other] = localWins ? [ours, theirs] : [theirs, ours];
    const id = freeId(other.id, taken);
    taken.add(id);
    return [winner, { ...other, id }];
  });
  return withoutTwins(merged);
}

/** With three devices, one of them may have kept both versions already. */
function withoutTwins(segments: Segment[]): Segment[] {
  const texts = new Map<string, Segment>();
  return segments.filter((segment) => {
    const root = segment.id.replace(/(?<=.)(x\d+)+$/, '');
    const key = segment.type === 'text' ? `${root} ${segment.text}` : segment.id;
    return texts.size < texts.set(key, segment).size;
  });
}

function areApart(base: Segment | undefined, local: Segment, remote: Segment): boolean {
  if (local.type !== remote.type) return !isSame(local, base) && !isSame(remote, base);
  if (local.type !== 'text' || remote.type !== 'text') return false;
  const before = base?.type === 'text' ? base.text : undefined;
  return new Set([before, local.text, remote.text]).size === 3;
}

/** Both devices must find the same id, or their next merge would hold the text three times. */
function freeId(id: string, taken: ReadonlySet<string>): string {
  for (let count = 2; ; count += 1) {
    const free = `${id.slice(0, 36)}x${count}`;
    if (!taken.has(free)) return free;
  }
}

/** A note that both sides changed. */
export function mergeBlock3(base: Block, local: Block, remote: Block, localWins: boolean): Block {
  const withoutSegments = ({ segments: _, ...fields }: Block) => fields;
  const [old, ours, theirs] = [base, local, remote].map(withoutSegments);
  return {
    ...(merge3(old, ours, theirs, localWins) as Block),
    segments: mergeSegments3(base.segments, local.segments, remote.segments, localWins),
    updatedAt: Math.max(local.updatedAt, remote.updatedAt),
  };
}
