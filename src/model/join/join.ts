// Merges two versions of a note, a page or any part of one, whether they come from two devices of one person or from
// two people. A change made after seeing the other version replaces it. Two concurrent changes are merged as `ways.ts`
// says for that member.

import { canonicalText } from '@/model/exchange/canonicalText';
import { isText } from '@/model/exchange/checkValues';
import { isSame } from '@/model/isSame';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Millis, Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { visibleText } from '@/model/text/inlineMarks';
import { weave } from '@/model/weave';
import { conflictId, copyOf, isConflictId, kindOf, textOf } from './entryCopy';
import { joinConcurrent } from './joinConcurrent';
import { type Entry, isList, keyOf, membersWays } from './markChanges';
import {
  cameAlong,
  compareKnowledge,
  hasSeen,
  lastOrder,
  latest,
  latestWritten,
  namedTimestamps,
  orderOf,
  orderTimestamps,
  packTimestamps,
  partTimestamps,
  type Timestamps,
  uniteTimestamps,
  type VersionVector,
} from './timestamps';
import { isWritten, markedAs, type Way, type Ways, wayOf } from './ways';

/** A value on one side, with what tells whether that side has seen the other's changes. */
export type Version<T = unknown> = {
  readonly value: T;
  readonly marks: Timestamps;
  readonly heard: VersionVector;
  /** The common version, for a three-way merge. Known between people (`joinSince.ts`), not between one's own devices. */
  readonly before?: { readonly value: unknown };
};
export type Joined<T = unknown> = Pick<Version<T>, 'value' | 'marks'>;

export function join(a: Version, b: Version, way: Way): Joined {
  if (isSame(a.value, b.value)) {
    if (isSame(a.marks, b.marks)) return a;
    const areWhole = isText(a.marks) && isText(b.marks);
    // Two people who each count from 1 to 2 have counted to 3.
    if (areWhole && way !== 'count') return { value: a.value, marks: latest(a.marks, b.marks) };
  }
  if (way === 'order') return joinIds(a as Version<string[]>, b as Version<string[]>);
  if (isList(a.value, way) && isList(b.value, way)) {
    return joinLists(a as Version<readonly Entry[]>, b as Version<readonly Entry[]>, way);
  }
  const ways = membersWays(a.value, way);
  if (ways && membersWays(b.value, way)) return joinRecords(a, b, ways);
  const [first, second] = isWinner(a, b) ? [a, b] : [b, a];
  const merged = areConcurrent(a, b) ? joinConcurrent(first, second, way) : undefined;
  const value = merged ?? first.value;
  const isFirst = isSame(value, first.value);
  const isSecond = isSame(value, second.value);
  if (isFirst && !isSecond) return { value, marks: first.marks };
  if (isSecond && !isFirst) return { value, marks: second.marks };
  return { value, marks: uniteTimestamps(a.marks, b.marks) };
}

/** A new version needs a time of its own: a note is recognised by `updatedAt` when a backup brings it back. */
export function withOwnTime<T extends { readonly updatedAt: Millis }>(
  joined: T,
  ...versions: readonly [T, T]
): T {
  const isNew = !versions.some((one) => isSame(one, joined));
  return isNew ? { ...joined, updatedAt: joined.updatedAt + 1 } : joined;
}

/** Whether neither side has seen the other's change. */
const areConcurrent = (a: Version, b: Version): boolean =>
  !hasSeen(a.heard, b.marks) && !hasSeen(b.heard, a.marks);

/** Whether `a` wins: it was made after seeing `b`, or that can't be told and `a` is later. */
const isWinner = (a: Version, b: Version): boolean => isSuccessor(a, b) ?? isLater(a, b);

/** Whether `a` was made after seeing `b`. Undefined when neither was made after the other. */
function isSuccessor(a: Version, b: Version): boolean | undefined {
  const hasSeenOther = hasSeen(a.heard, b.marks);
  if (hasSeenOther !== hasSeen(b.heard, a.marks)) return hasSeenOther;
  // Each side may have seen the other's: when people change a shared value back, it returns with its old timestamp, and an
  // order keeps its timestamp when others are merged into it. Then the side with the later version of the share wins, or
  // else the one that has seen more. Otherwise the two would replace each other endlessly, or each device would keep
  // another order.
  const order = hasSeenOther ? compareKnowledge(a.heard, b.heard) : 0;
  return order === 0 ? undefined : order > 0;
}

/** Compares the content when the timestamps are equal, so that every device chooses the same version. */
export function isLater(a: Joined, b: Joined): boolean {
  const ours = latest(a.marks);
  const theirs = latest(b.marks);
  return ours === theirs ? canonicalText(a.value) >= canonicalText(b.value) : ours > theirs;
}

const membersOf = (value: unknown): Entries<unknown> => Object(value);

/** The version of one member. `mark` is the member whose timestamp it shares, as `markedAs` says. */
const partOf = (
  { value, marks, heard, before }: Version,
  member: string,
  mark = member,
): Version => ({
  value: own(membersOf(value), member),
  marks: partTimestamps(marks, mark),
  heard,
  ...(before && { before: { value: own(membersOf(before.value), member) } }),
});

const wholeTimestamp = (a: Version, b: Version) =>
  latest(partTimestamps(a.marks, ''), partTimestamps(b.marks, ''));

function joinRecords(a: Version, b: Version, ways: Ways): Joined {
  const value: Record<string, unknown> = {};
  const marks: Record<string, Timestamps> = {};
  const named = { ...namedTimestamps(a.marks), ...namedTimestamps(b.marks) };
  for (const member of Object.keys(Object.assign({}, a.value, b.value, named))) {
    if (member === '') continue;
    const way = wayOf(ways, member);
    const mark = markedAs(ways, member);
    const ours = partOf(a, member, mark);
    const theirs = partOf(b, member, mark);
    if (way === 'time') {
      value[member] = Math.max(ours.value as number, theirs.value as number);
      continue;
    }
    const joined = join(ours, theirs, way);
    if (joined.value !== undefined) value[member] = joined.value;
    marks[mark] = joined.marks;
  }
  return {
    value: Array.isArray(a.value) ? Object.values(value) : value,
    marks: packTimestamps(wholeTimestamp(a, b), marks),
  };
}

/** Merges entry by entry. An entry that one side lacks was removed there if that side has seen it, else it is new. */
function joinLists(a: Version<readonly Entry[]>, b: Version<readonly Entry[]>, way: Way): Joined {
  const entriesInA = entriesOf(a);
  const entriesInB = entriesOf(b);
  const ours = renameAsCopied(entriesInA, entriesInB, way);
  const theirs = renameAsCopied(entriesInB, entriesInA, way);
  const order = joinIds({ ...a, value: [...ours.keys()] }, { ...b, value: [...theirs.keys()] });
  const mustStay = lastWithText(removedFrom(ours, theirs, b), removedFrom(theirs, ours, a));
  const all = order.value.flatMap((key): Joined | Joined[] => {
    const here = ours.get(key);
    const there = theirs.get(key);
    if (here && there) return joinEntries(here, there, way);
    // One side lacks it: removed there, or new to that side.
    if (here) return hasSeen(b.heard, here.marks) && !mustStay(key) ? [] : here;
    return there && (!hasSeen(a.heard, there.marks) || mustStay(key)) ? there : [];
  });
  const joined = withDistinctKeys(withoutSpareCopies(all));
  const parts = joined.map(({ value, marks }) => [keyOf(value as Entry), marks] as const);
  const marks = { ...namedTimestamps(order.marks), ...Object.fromEntries(parts) };
  return {
    value: joined.map(({ value }) => value),
    marks: packTimestamps(wholeTimestamp(a, b), marks),
  };
}

/** The text of an entry with its time or title: a plan may have a break in the morning and one in the afternoon. */
function wordsIn(value: unknown): string {
  const text = visibleText(textOf(value));
  const { label, time, title } = Object(value);
  return text && [label, time, title, text].filter(isText).join('\n');
}

/** The ids of those entries that the other side has removed, by their words. `heard` is what that side has seen. */
function removedFrom(entries: Versions, others: Versions, { heard }: Version) {
  const removed = [...entries].filter(
    ([key, { marks }]) => !others.has(key) && hasSeen(heard, marks),
  );
  return new Map(removed.map(([key, { value }]) => [wordsIn(value), key]));
}

/**
 * Which removed entries must stay. When two entries had the same text, each side may have removed a different one. Both
 * sides want to keep the text once, so the entry with the first id stays.
 */
function lastWithText(ours: ReadonlyMap<string, string>, theirs: ReadonlyMap<string, string>) {
  const staying = [...ours].flatMap(([text, key]) => {
    const other = theirs.get(text);
    return text && other !== undefined ? [key, other].sort().slice(0, 1) : [];
  });
  return (key: string) => staying.includes(key);
}

/** Drops copies whose words also stand in another entry: devices may have merged the same two versions differently. */
function withoutSpareCopies(entries: readonly Joined[]): readonly Joined[] {
  const texts = entries.map(({ value }) => wordsIn(value));
  if (new Set(texts).size === texts.length) return entries;
  const keys = entries.map(({ value }) => keyOf(value as Entry));
  const isCopy = (at: number) => isConflictId(keys[at] ?? '');
  /** Of two copies with the same text, the second is the spare one. */
  const isSpare = (text: string, at: number) =>
    isCopy(at) &&
    texts.some((other, place) => other === text && place !== at && (place < at || !isCopy(place)));
  return entries.filter((_, at) => !(texts[at] && isSpare(texts[at], at)));
}

/** Gives entries with the same id distinct ones. A new copy can get the id of an earlier copy that was edited since. */
function withDistinctKeys(entries: readonly Joined[]): readonly Joined[] {
  const taken = new Set<string>();
  return entries.map((entry) => {
    let key = keyOf(entry.value as Entry);
    const isFree = !taken.has(key);
    while (taken.has(key)) key += '-';
    taken.add(key);
    return isFree ? entry : { ...entry, value: { ...(entry.value as Segment), id: key } };
  });
}

type Versions = ReadonlyMap<string, Version>;

function entriesOf({ value, marks, heard, before }: Version<readonly Entry[]>): Versions {
  const old = new Map([before?.value ?? []].flat().map((one) => [keyOf(one as Entry), one]));
  return new Map(
    value.map((one) => {
      const known = before && { before: { value: old.get(keyOf(one)) } };
      return [
        keyOf(one),
        { value: one, marks: partTimestamps(marks, keyOf(one)), heard, ...known },
      ];
    }),
  );
}

/** Merges two orders of ids: that of the side which has seen the other's wins, else the last reordering. */
export function joinIds(a: Version<readonly string[]>, b: Version<readonly string[]>) {
  const orderIn = (one: Version) => ({ ...one, marks: orderTimestamps(one.marks) });
  const lastMoved = (one: Version) => ({ value: one.value, marks: lastOrder(one.marks) });
  const isOurs = isSuccessor(orderIn(a), orderIn(b)) ?? isLater(lastMoved(a), lastMoved(b));
  const [first, second] = isOurs ? [a, b] : [b, a];
  const ids = weave(first.value, second.value, 'top');
  return {
    value: isSame(ids, a.value) ? a.value : ids,
    marks: packTimestamps(wholeTimestamp(a, b), {
      ...orderTimestamps(a.marks, b.marks),
      ...orderOf(first.marks),
    }),
  };
}

/** Merges two versions of a segment or row. What can't be merged into one stays as a copy: no text is lost. */
function joinEntries(a: Version, b: Version, way: Way): Joined | Joined[] {
  const [first, second] = isWinner(a, b) ? [a, b] : [b, a];
  if (kindOf(a.value) !== kindOf(b.value)) {
    return areConcurrent(a, b) ? [first, asCopy(second, way)] : first;
  }
  const joined = join(a, b, way);
  const replaced = [
    ...(losesWords(first, second, joined, way) ? [first] : []),
    ...(losesWords(second, first, joined, way) ? [second] : []),
  ];
  return [joined, ...replaced.map((version) => asCopy(version, way))];
}

/** Whether the merged entry lacks text of ours that the other side replaced without having seen it. */
function losesWords(ours: Version, theirs: Version, joined: Joined, way: Way): boolean {
  const theirTexts = textsIn(theirs, way);
  const joinedTexts = textsIn({ ...ours, ...joined }, way);
  return textsIn(ours, way).some(([text, textWay], at) => {
    const [other] = theirTexts[at] ?? [];
    const [left] = joinedTexts[at] ?? [];
    return (
      other &&
      left &&
      areConcurrent(text, other) &&
      !holdsWords(wordsOf(left), wordsOf(text)) &&
      joinConcurrent(text, other, textWay) === undefined
    );
  });
}

const wordsOf = ({ value }: Version): string => (isText(value) ? value : '');

/** The texts of a segment or row itself, without those of the rows in it. */
const textsIn = (entry: Version, way: Way): readonly (readonly [Version, Way])[] =>
  Object.entries(membersWays(entry.value, way) ?? {}).flatMap(([member, memberWay]) => {
    const part = partOf(entry, member);
    if (memberWay === 'cells') return textsIn(part, memberWay);
    return isWritten(memberWay) ? [[part, memberWay] as const] : [];
  });

/** Turns the version that lost into a segment or row with an id of its own. */
function asCopy(version: Version, way: Way): Version {
  const copy = copyOf(version.value as Segment);
  return {
    ...version,
    value: copy,
    marks: 'items' in copy ? latestWritten(version.marks) : timestampsOfText(version, way),
  };
}

/**
 * The timestamps of a copy. It exists since its text was written. Later changes of the original, such as a tick, come
 * along, but don't bring the copy back once another device has removed it.
 */
function timestampsOfText({ value, marks }: Version, way: Way): Timestamps {
  const ways = Object.entries(membersWays(value, way) ?? {});
  const texts = ways.filter(([, one]) => isWritten(one) || one === 'cells');
  const written = latestWritten(...texts.map(([member]) => partTimestamps(marks, member)));
  const others = Object.entries(namedTimestamps(marks)).filter(
    ([, part]) => latest(part) > written,
  );
  return packTimestamps(
    written,
    Object.fromEntries(others.map(([name, part]) => [name, cameAlong(latest(part))])),
  );
}

/**
 * Gives an entry the id of its copy if an earlier merge on the other side has made one. The two are merged then, and the
 * text isn't there twice.
 */
function renameAsCopied(entries: Versions, others: Versions, way: Way): Versions {
  const renamed = [...entries].map(([key, version]) => {
    const isUnchanged = isSame(others.get(key)?.value, version.value);
    const id = isUnchanged || isText(version.value) ? '' : conflictId(version.value as Segment);
    return others.has(id) && !entries.has(id)
      ? ([id, asCopy(version, way)] as const)
      : ([key, version] as const);
  });
  return new Map(renamed);
}
