// People share through a server, so two sides always know what they last had in common. Whatever differs from
// that is new to the other side, and nothing else is: these are all the marks that a join needs.

import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord } from '@/model/exchange/checkRecords';
import { isSame } from '@/model/isSame';
import type { Block, Millis, Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { copyOf, entriesIn, isCopyOf, madeId, textOf } from './entryCopy';
import { join, type Version } from './join';
import { markChanges } from './markChanges';
import { markOf, timeText, UNMARKED, writerOf } from './marks';
import { NOTE, type Way } from './ways';

/** What a side has, and when that was last changed. */
type Side<T> = readonly [value: T, at: Millis];

/**
 * What two sides made of what they had in common. Without that nobody can tell what is new from what the other
 * has removed, so all of it stays.
 */
export function joinSince<T>(before: T | undefined, ours: Side<T>, theirs: Side<T>, way: Way): T {
  const versionOf = ([value, at]: Side<T>, writer: string): Version<T> => {
    const mark = markOf(at, writer);
    return {
      value,
      before: { value: before },
      marks: before === undefined ? mark : markChanges(UNMARKED, before, value, mark, way),
      heard: { [writerOf(UNMARKED)]: timeText(0), [writer]: timeText(at) },
    };
  };
  const sides = isLater(ours, theirs) ? [ours, theirs] : [theirs, ours];
  const [later, earlier] = sides as [Side<T>, Side<T>];
  return join(versionOf(later, 'later'), versionOf(earlier, 'early'), way).value as T;
}

/** Every device must choose the same one. */
function isLater<T>([value, at]: Side<T>, [other, otherAt]: Side<T>): boolean {
  return at === otherAt ? canonicalText(value) > canonicalText(other) : at > otherAt;
}

type Note = Pick<Block, 'segments' | 'updatedAt'>;

/** The same for a note, whole or as much of it as is shared. */
export function joinNoteSince<T extends Note>(before: T | undefined, ours: T, theirs: T): T {
  if (isSame(ours, before) || (!before && isSame(ours, theirs))) return theirs;
  if (isSame(theirs, before)) return ours;
  const texts = (before?.segments ?? []).filter(({ type }) => type === 'text');
  const taken = new Set<string>();
  /**
   * Smart Format makes something else of a text when somebody leaves it. So its words are still there, and only
   * what others have written there since stays a text.
   */
  const takeOut = (note: T): T => {
    const segments = texts.reduce((left: readonly Segment[], text) => {
      const at = left.findLastIndex(({ id, type }) => id === madeId(text.id, type));
      if (at < 0 || left.some(({ id }) => id === text.id)) return left;
      taken.add(text.id);
      return left.toSpliced(at + 1, 0, { ...text, text: '' } as Segment);
    }, note.segments);
    return { ...note, segments };
  };
  const [old, a, b] = meetCopies(before, takeOut(ours), takeOut(theirs));
  const joined = joinSince(old, [a, a.updatedAt], [b, b.updatedAt], NOTE);
  const segments = withDistinctIds(joined.segments).flatMap((one) => {
    const text = taken.has(one.id) ? textOf(one).trim() : null;
    if (text === null) return one;
    return text ? ({ ...one, text } as Segment) : [];
  });
  return { ...joined, segments };
}

type Entry = { readonly id: string };
type Entries = ReadonlyMap<string, Entry>;

const mapEntries = (value: unknown, change: (entry: Entry) => unknown[]): unknown => {
  if (Array.isArray(value)) {
    return value.flatMap((one) =>
      isPlainRecord(one) && 'id' in one ? change(one as never) : [one],
    );
  }
  if (!isPlainRecord(value)) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, part]) => [name, mapEntries(part, change)]),
  );
};

/**
 * What one side has moved into a copy still stands in its old place on the other, where somebody may have written
 * on, and in what both had.
 */
function meetCopies<T extends Note>(before: T | undefined, ours: T, theirs: T) {
  const byId = (note?: T): Entries =>
    new Map(entriesIn(note?.segments).map((entry) => [entry.id, entry]));
  const [old, mine, other] = [byId(before), byId(ours), byId(theirs)];
  /** Where the other side has moved it. What somebody has written on in its old place, nobody has moved. */
  const copyIn = (there: Entries, here: Entries, was: Entry): string | undefined => {
    const [next, now] = [textOf(there.get(was.id)), textOf(here.get(was.id))];
    const isThere = holdsWords(next, textOf(was)) || (now && holdsWords(next, now));
    if (!textOf(was) || isThere) return undefined;
    return [...there.values()].find(
      (copy) => isCopyOf(copy, was) && !here.has(copy.id) && !old.has(copy.id),
    )?.id;
  };
  const moved = new Map(
    [...old.values()].flatMap((was) => {
      const id = copyIn(other, mine, was) ?? copyIn(mine, other, was);
      return id ? [[was.id, id] as const] : [];
    }),
  );
  if (moved.size === 0) return [before, ours, theirs] as const;
  const meet = <N extends T | undefined>(note: N, held: Entries): N => {
    const change = (entry: Entry): unknown[] => {
      const id = moved.get(entry.id);
      return [id && !held.has(id) ? { ...entry, id } : mapEntries(entry, change)];
    };
    return note && { ...note, segments: mapEntries(note.segments, change) };
  };
  return [meet(before, old), meet(ours, mine), meet(theirs, other)] as const;
}

/** A row is there twice that one side moved to another list, and the other changed. */
function withDistinctIds(segments: readonly Segment[]): readonly Segment[] {
  const ticked = new Set(
    entriesIn(segments).flatMap((one) => ('done' in one && one.done ? one.id : [])),
  );
  const texts = new Map<string, string>();
  const keep = (entry: Entry): unknown[] => {
    const [first, text] = [texts.get(entry.id), textOf(entry)];
    if (first === undefined) {
      texts.set(entry.id, text);
      return [mapEntries(ticked.has(entry.id) ? { ...entry, done: true } : entry, keep)];
    }
    return holdsWords(first, text) && 'text' in entry ? [] : keep(copyOf(entry));
  };
  return mapEntries(segments, keep) as readonly Segment[];
}
