// The three-way merge between people. They share through a server, so the common version is known. Whatever differs
// from it is new to the other side, and nothing else is: the timestamps that `join` needs follow from that.

import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord } from '@/model/exchange/checkValues';
import { isSame } from '@/model/isSame';
import type { Block, Millis, Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { copyFinder, copyOf, entriesIn, madeId, textOf } from './entryCopy';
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
  // The texts of which Smart Format has made a list or plan on one side or both.
  const formatted = texts.filter((text) =>
    [ours, theirs].some(({ segments }) => indexOfMade(text, segments) >= 0),
  );
  const [old, a, b] = alignCopies(
    before,
    withEmptied(ours, formatted),
    withEmptied(theirs, formatted),
  );
  const joined = joinSince(old, [a, a.updatedAt], [b, b.updatedAt], NOTE);
  const segments = withDistinctIds(joined.segments).flatMap((segment) => {
    if (!formatted.some(({ id }) => id === segment.id)) return segment;
    // What `withEmptied` has put back goes again, unless the other side added words.
    const text = textOf(segment).trim();
    return text ? ({ ...segment, text } as Segment) : [];
  });
  return withOwnTime({ ...joined, segments }, ours, theirs);
}

/** The index of the list or plan that Smart Format has made of a text, or -1 while the text is still there. */
function indexOfMade({ id }: Segment, segments: readonly Segment[]): number {
  if (segments.some((one) => one.id === id)) return -1;
  return segments.findLastIndex((one) => one.id === madeId(id, one.type));
}

/**
 * Puts each text of which Smart Format has made a list or plan back below that, without words. So the text counts as
 * emptied, not as removed, and what others have added to it since stays.
 */
const withEmptied = <T extends Note>(note: T, texts: readonly Segment[]): T => ({
  ...note,
  segments: texts.reduce((segments, text) => {
    const at = indexOfMade(text, segments);
    return at < 0 ? segments : segments.toSpliced(at + 1, 0, { ...text, text: '' } as Segment);
  }, note.segments),
});

type Entry = { readonly id: string };
type Entries = ReadonlyMap<string, Entry>;

/** Replaces each outermost segment or row in a value by what `change` returns for it. */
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
 * An earlier merge on one side may have moved the text of an entry into a copy with a new id. Gives that id to the same
 * entry on the other side and in the common version, so that the three are merged with each other.
 *
 *     common version   r: Milk                    r--1: Milk
 *     one side         r: Bread, r--1: Milk   →   r: Bread, r--1: Milk
 *     other side       r: Milk 2 l                r--1: Milk 2 l
 */
function alignCopies<T extends Note>(before: T | undefined, ours: T, theirs: T) {
  const byId = (note?: T): Entries =>
    new Map(entriesIn(note?.segments).map((entry) => [entry.id, entry]));
  const inBase = byId(before);
  const inOurs = byId(ours);
  const inTheirs = byId(theirs);
  /** Finds the id of the copy that `side` has of an entry. Undefined if its original still contains the text. */
  const copiesIn = (side: Entries, otherSide: Entries) => {
    const isNew = ({ id }: Entry) => !otherSide.has(id) && !inBase.has(id);
    const findCopy = copyFinder([...side.values()].filter(isNew));
    return (entry: Entry): string | undefined => {
      const oldText = textOf(entry);
      const text = textOf(side.get(entry.id));
      const otherText = textOf(otherSide.get(entry.id));
      if (!oldText || holdsWords(text, oldText)) return undefined;
      if (otherText && holdsWords(text, otherText)) return undefined;
      return findCopy(entry)?.id;
    };
  };
  const copyInTheirs = copiesIn(inTheirs, inOurs);
  const copyInOurs = copiesIn(inOurs, inTheirs);
  const copyIds = new Map(
    [...inBase.values()].flatMap((entry) => {
      const id = copyInTheirs(entry) ?? copyInOurs(entry);
      return id ? [[entry.id, id] as const] : [];
    }),
  );
  if (copyIds.size === 0) return [before, ours, theirs] as const;
  const align = <N extends T | undefined>(note: N, entries: Entries): N => {
    const rename = (entry: Entry): unknown[] => {
      const id = copyIds.get(entry.id);
      return [id && !entries.has(id) ? { ...entry, id } : mapEntries(entry, rename)];
    };
    return note && { ...note, segments: mapEntries(note.segments, rename) };
  };
  return [align(before, inBase), align(ours, inOurs), align(theirs, inTheirs)] as const;
}

/** A row that one side moved to another list and the other side changed is there twice: the second gets a new id. */
function withDistinctIds(segments: readonly Segment[]): readonly Segment[] {
  const ticked = new Set(
    entriesIn(segments).flatMap((one) => ('done' in one && one.done ? one.id : [])),
  );
  const firstTexts = new Map<string, string>();
  const keepDistinct = (entry: Entry): unknown[] => {
    const text = textOf(entry);
    const firstText = firstTexts.get(entry.id);
    if (firstText !== undefined) {
      const isRepeated = 'text' in entry && holdsWords(firstText, text);
      return isRepeated ? [] : keepDistinct(copyOf(entry));
    }
    firstTexts.set(entry.id, text);
    return [mapEntries(ticked.has(entry.id) ? { ...entry, done: true } : entry, keepDistinct)];
  };
  return mapEntries(segments, keepDistinct) as readonly Segment[];
}
