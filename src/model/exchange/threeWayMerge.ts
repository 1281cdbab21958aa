// Merges what two sides made of a common earlier version. Each function takes that base, the local and
// the remote version, and which side wins where both changed the same thing. Without a base nobody can
// tell what is new from what the other has removed, so all of it stays.

import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import type { Block, Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { weave } from '@/model/weave';
import { canonicalText } from './canonicalText';
import { isPlainRecord, isText, type PlainRecord } from './checkRecords';
import { copyId, copyOf, entriesIn, kindOf, textOf } from './entryCopy';
import { joinMadeLists } from './joinMadeLists';
import { mergeTexts } from './mergeTexts';

type WithId = { readonly id: string };

/** Any value. Undefined stands for one that a side doesn't have. */
export function merge3<T>(base: T, local: T, remote: T, localWins: boolean): T {
  if (isSame(local, base)) return remote;
  if (isSame(remote, base) || isSame(local, remote)) return local;
  const old: unknown = base ?? [];
  if (isListWithIds(local) && isListWithIds(remote) && isListWithIds(old)) {
    return mergeList3(old, local, remote, localWins, (before, ours, theirs) =>
      mergeEntry(before, ours, theirs, localWins),
    ) as T;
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

/** What both sides added stays, such as strokes on one paper. Each is known by what it says alone. */
function mergeValues(base: unknown, local: unknown, remote: unknown, localWins: boolean): unknown {
  if (isSame(local, base)) return remote;
  if (isSame(remote, base)) return local;
  const byText = (values: unknown) =>
    new Map([values ?? []].flat().map((value) => [canonicalText(value), value] as const));
  const [old, ours, theirs] = [byText(base), byText(local), byText(remote)];
  const both = localWins ? [...ours, ...theirs] : [...theirs, ...ours];
  const isLeft = ([text]: readonly [string, unknown]) =>
    !old.has(text) || (ours.has(text) && theirs.has(text));
  return [...new Map(both.filter(isLeft)).values()];
}

/** Between what two people wrote in the same line. */
const OR = ' / ';

/** Where there is room for one line, both of two new ones stay in it, until somebody chooses. */
function mergeLines(base: unknown, local: unknown, remote: unknown, localWins: boolean): unknown {
  const winner = merge3(base, local, remote, localWins);
  if (!isText(base) || !isText(local) || !isText(remote)) return winner;
  if (local === base || remote === base) return winner;
  const both = localWins ? [local, remote] : [remote, local];
  const whole = both.find((line) => both.every((other) => holdsWords(line, other)));
  const [old, ours, theirs] = [base, local, remote].map((line) => line.split(OR));
  const lines = mergeValues(old, ours, theirs, localWins) as readonly string[];
  return whole ?? (lines.join(OR) || winner);
}

const areCells = (value: unknown): value is readonly string[] =>
  Array.isArray(value) && value.every(isText);

/** Those of a row can only be told apart by their places, and a side that added a column has more. */
function mergeCells(base: unknown, local: unknown, remote: unknown, localWins: boolean): unknown {
  if (!areCells(base) || !areCells(local) || !areCells(remote)) {
    return merge3(base, local, remote, localWins);
  }
  const longer = local.length > remote.length ? local : remote;
  return longer.map((_, at) => {
    const [old = '', ours = '', theirs = ''] = [base[at], local[at], remote[at]];
    return mergeLines(old, ours, theirs, localWins);
  });
}

/** Members that are merged in a way of their own: single lines, and lists whose entries have no ids. */
const MERGES: Readonly<Record<string, typeof mergeCells>> = {
  title: mergeLines,
  subtitle: mergeLines,
  // A photo has none at first.
  caption: (base = '', ...sides) => mergeLines(base, ...sides),
  who: mergeLines,
  // Two are no amount, and the total says so.
  amount: mergeLines,
  cells: mergeCells,
  strokes: mergeValues,
  asks: mergeValues,
};

/** Member by member: one that a side removed and the other left alone is gone. */
function mergeRecord3(
  base: PlainRecord,
  local: PlainRecord,
  remote: PlainRecord,
  localWins: boolean,
): PlainRecord {
  const names = new Set([...Object.keys(local), ...Object.keys(remote), ...Object.keys(base)]);
  const members = [...names].map((name) => {
    const merge = own(MERGES, name) ?? merge3;
    return [name, merge(own(base, name), own(local, name), own(remote, name), localWins)];
  });
  return Object.fromEntries(members.filter(([, value]) => value !== undefined));
}

/**
 * Item by item. The order is that of the side which moved items, or else of the winner. An item that
 * one side removed and the other changed stays.
 */
export function mergeList3<T extends WithId>(
  base: readonly T[],
  local: readonly T[],
  remote: readonly T[],
  localWins: boolean,
  mergeItem: (base: T | undefined, local: T, remote: T) => readonly T[],
): T[] {
  const localMoved = isReordered(base, local);
  const localLeads = localMoved === isReordered(base, remote) ? localWins : localMoved;
  const [old, ours, theirs] = [byId(base), byId(local), byId(remote)];
  const [leading, following] = localLeads ? [ours, theirs] : [theirs, ours];
  return weave([...leading.keys()], [...following.keys()], 'top').flatMap((id) => {
    const [before, mine, other] = [old.get(id), ours.get(id), theirs.get(id)];
    if (mine && other) return mergeItem(before, mine, other);
    const only = mine ?? other;
    return !only || (before && isSame(only, before)) ? [] : [only];
  });
}

const idOf = ({ id }: WithId) => id;
const byId = <T extends WithId>(list: readonly T[]): ReadonlyMap<string, T> =>
  new Map(list.map((item) => [item.id, item]));

function isReordered(base: readonly WithId[], side: readonly WithId[]): boolean {
  const [old, recent] = [byId(base), byId(side)];
  const shared = side.map(idOf).filter((id) => old.has(id));
  const before = base.map(idOf).filter((id) => recent.has(id));
  return shared.some((id, index) => id !== before[index]);
}

/**
 * A segment, or a row of one. Where the sides rewrote the same sentence or row, or made different things of
 * it, both versions stay, the winner's first.
 */
function mergeEntry(
  base: WithId | undefined,
  local: WithId,
  remote: WithId,
  localWins: boolean,
): readonly WithId[] {
  if (isSame(local, base)) return [remote];
  if (isSame(remote, base) || isSame(local, remote)) return [local];
  const both = localWins ? [local, remote] : [remote, local];
  if (kindOf(local) !== kindOf(remote)) return [both[0] as WithId, copyOf(both[1] as WithId)];
  const merged = mergeRecord3(base ?? {}, local, remote, localWins) as WithId;
  const [ours, theirs] = both.map(textOf) as [string, string];
  const isBefore = (text: string) => base !== undefined && textOf(base) === text;
  if (ours === theirs || isBefore(ours) || isBefore(theirs)) return [merged];
  const saying = (text: string) => ({ ...merged, text });
  const whole = kindOf(base) === 'text' ? mergeTexts(textOf(base), ours, theirs) : null;
  if (whole !== null) return [saying(whole)];
  if (holdsWords(ours, theirs)) return [saying(ours)];
  if (holdsWords(theirs, ours)) return [saying(theirs)];
  // A copy would count twice.
  if ('amount' in local || 'count' in local) {
    const line = mergeLines(textOf(base), textOf(local), textOf(remote), localWins);
    return [saying(String(line))];
  }
  return [saying(ours), copyOf(both[1] as WithId)];
}

/** Segment by segment, and row by row. */
export function mergeSegments3(
  base: readonly Segment[] = [],
  local: readonly Segment[],
  remote: readonly Segment[],
  localWins: boolean,
): readonly Segment[] {
  const [ours, theirs] = [meetCopies(local, remote), meetCopies(remote, local)];
  const merged = withDistinctIds(merge3(base, ours, theirs, localWins));
  return joinMadeLists(merged, base, localWins ? [ours, theirs] : [theirs, ours]);
}

/**
 * What the other side has moved into a copy already still stands in its old place here. Whoever wrote on
 * meanwhile is known by their words: the copy has the id of what they had written when it was made.
 */
function meetCopies(side: readonly Segment[], other: readonly Segment[]): readonly Segment[] {
  const held = new Set(entriesIn(side).map(idOf));
  const theirs = new Map(entriesIn(other).map((entry) => [entry.id, entry] as const));
  const copies = [...theirs.values()].filter((entry) => !held.has(entry.id) && textOf(entry));
  const twinOf = (entry: WithId) => {
    const now = theirs.get(entry.id);
    if (!now || holdsWords(textOf(now), textOf(entry))) return undefined;
    const isTwin = (copy: WithId) =>
      kindOf(copy) === kindOf(entry) && holdsWords(textOf(entry), textOf(copy));
    return copies.find(isTwin)?.id;
  };
  const meet = (value: unknown): unknown => {
    if (!isListWithIds(value)) return isPlainRecord(value) ? mapMembers(value, meet) : value;
    return value.map((entry) => {
      if (!textOf(entry)) return meet(entry);
      if (theirs.has(copyId(entry))) return copyOf(entry);
      const id = twinOf(entry);
      return id ? { ...entry, id } : meet(entry);
    });
  };
  return meet(side) as readonly Segment[];
}

/** A row is there twice that one side moved to another list, and the other changed. */
function withDistinctIds(segments: readonly Segment[]): readonly Segment[] {
  const ids = entriesIn(segments).map(idOf);
  if (new Set(ids).size === ids.length) return segments;
  const texts = new Map<string, string>();
  const keep = (entry: WithId): readonly WithId[] => {
    const [first, text] = [texts.get(entry.id), textOf(entry)];
    if (first === undefined) {
      texts.set(entry.id, text);
      return [keepIn(entry) as WithId];
    }
    return holdsWords(first, text) && 'text' in entry ? [] : keep(copyOf(entry));
  };
  const keepIn = (value: unknown): unknown => {
    if (isListWithIds(value)) return value.flatMap(keep);
    return isPlainRecord(value) ? mapMembers(value, keepIn) : value;
  };
  return keepIn(segments) as readonly Segment[];
}

const mapMembers = (record: PlainRecord, change: (value: unknown) => unknown): PlainRecord =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, change(value)]));

type Changing = Pick<Block, 'segments' | 'updatedAt'>;

/** A note that both sides changed, whole or as much of it as is shared. */
export function mergeBlock3<T extends Changing>(
  base: T | undefined,
  local: T,
  remote: T,
  localWins: boolean,
): T {
  const withoutSegments = ({ segments: _, ...fields }: Changing) => fields;
  const [ours, theirs] = [withoutSegments(local), withoutSegments(remote)];
  return {
    ...mergeRecord3(base ? withoutSegments(base) : {}, ours, theirs, localWins),
    segments: mergeSegments3(base?.segments, local.segments, remote.segments, localWins),
    updatedAt: Math.max(local.updatedAt, remote.updatedAt),
  } as T;
}
