// The three-way merge between people. They share through a server, so the common version is known. Whatever differs
// from it is new to the other side, and nothing else is: the timestamps that `join` needs follow from that.

import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord } from '@/model/exchange/checkValues';
import { isSame } from '@/model/isSame';
import type { Block, Millis, Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { copyOf, entriesIn, isCopyOf, madeId, textOf } from './entryCopy';
import { join, type Version, withOwnTime } from './join';
import { markChanges } from './markChanges';
import { timestampOf, timeText, UNMARKED, writerOf } from './timestamps';
import { NOTE, type Way } from './ways';

/** The value on one side, and when it was last changed. */
type Side<T> = readonly [value: T, at: Millis];

/**
 * Merges what two sides made of the common version `before`. Without one, a new entry can't be told from one that the
 * other side removed, so everything stays.
 */
export function joinSince<T>(before: T | undefined, ours: Side<T>, theirs: Side<T>, way: Way): T {
  const versionOf = ([value, at]: Side<T>, writer: string): Version<T> => {
    const mark = timestampOf(at, writer);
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

/** Compares the content when the times are equal, so that every device chooses the same version. */
function isLater<T>([value, at]: Side<T>, [other, otherAt]: Side<T>): boolean {
  return at === otherAt ? canonicalText(value) > canonicalText(other) : at > otherAt;
}

type Note = Pick<Block, 'segments' | 'updatedAt'>;

/** Three-way merge of two versions of a note. */
export function joinNoteSince<T extends Note>(before: T | undefined, ours: T, theirs: T): T {
  if (isSame(ours, before) || (!before && isSame(ours, theirs))) return theirs;
  if (isSame(theirs, before)) return ours;
  const texts = (before?.segments ?? []).filter(({ type }) => type === 'text');
  const taken = new Set<string>();
  /**
   * When the user leaves a text, Smart Format may replace it by a list or plan with the same words. The text counts as
   * emptied then, not as removed: what others have added to it since stays a text below the list.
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
  return withOwnTime({ ...joined, segments }, ours, theirs);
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
 * An earlier merge on one side may have moved an entry into a copy with a new id. Gives that id to the same entry on the
 * other side and in the common version, so that the three are merged with each other.
 */
function meetCopies<T extends Note>(before: T | undefined, ours: T, theirs: T) {
  const byId = (note?: T): Entries =>
    new Map(entriesIn(note?.segments).map((entry) => [entry.id, entry]));
  const [old, mine, other] = [byId(before), byId(ours), byId(theirs)];
  /** The id of the copy that the other side made of `was`, unless its original still contains the words. */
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

/** A row that one side moved to another list and the other side changed is there twice: the second gets a new id. */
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
