import { canonicalText } from '@/model/exchange/canonicalText';
import { isPlainRecord, isText } from '@/model/exchange/checkRecords';
import { copyId, copyOf, kindOf } from '@/model/exchange/entryCopy';
import { isSame } from '@/model/isSame';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Segment } from '@/model/records';
import { holdsWords } from '@/model/text/holdsWords';
import { weave } from '@/model/weave';
import { type Entry, isList, isRecord, keyOf, markedAs } from './markChanges';
import {
  cameAlong,
  type Heard,
  hasHeard,
  lastOrder,
  latest,
  type Marks,
  namedMarks,
  orderMarks,
  orderOf,
  packMarks,
  partMarks,
} from './marks';

/** A value as one device knows it. */
export type Version<T = unknown> = {
  readonly value: T;
  readonly marks: Marks;
  readonly heard: Heard;
};
export type Joined<T = unknown> = Pick<Version<T>, 'value' | 'marks'>;

/** Two versions of anything that a note is made of. `name` is the member that holds it. */
export function join(a: Version, b: Version, name = ''): Joined {
  if (isSame(a.value, b.value)) {
    if (isSame(a.marks, b.marks)) return a;
    const areWhole = isText(a.marks) && isText(b.marks);
    if (areWhole) return { value: a.value, marks: latest(a.marks, b.marks) };
  }
  if (name === 'blockIds') return joinIds(a as Version<string[]>, b as Version<string[]>);
  if (isList(a.value, name) && isList(b.value, name)) {
    return joinLists(a as Version<readonly Entry[]>, b as Version<readonly Entry[]>);
  }
  if (isRecord(a.value, name) && isRecord(b.value, name)) return joinRecords(a, b);
  const [first, second] = weLead(a, b) ? [a, b] : [b, a];
  const isWrittenOn = WRITTEN.includes(name) && areApart(a, b) && saysMore(second, first);
  const { value, marks } = isWrittenOn ? second : first;
  return { value, marks };
}

/** What people write in a segment or row. Their words stay, whoever changed them last. */
const WRITTEN: readonly string[] = ['text', 'caption', 'cells'];

const wordsOf = ({ value }: Joined): string => (isText(value) ? value : '');
const saysMore = (a: Joined, b: Joined): boolean =>
  holdsWords(wordsOf(a), wordsOf(b)) && !holdsWords(wordsOf(b), wordsOf(a));

const areApart = (a: Version, b: Version): boolean =>
  !hasHeard(a.heard, b.marks) && !hasHeard(b.heard, a.marks);

/** Whose version counts: that of who knows the other one, or else the later. */
function weLead(a: Version, b: Version): boolean {
  const weKnow = hasHeard(a.heard, b.marks);
  return weKnow === hasHeard(b.heard, a.marks) ? isLater(a, b) : weKnow;
}

/** Every device must choose the same one. */
export function isLater(a: Joined, b: Joined): boolean {
  const [ours, theirs] = [latest(a.marks), latest(b.marks)];
  return ours === theirs ? canonicalText(a.value) >= canonicalText(b.value) : ours > theirs;
}

const partOf = ({ value, marks, heard }: Version, member: string): Version => ({
  value: own(value as Entries<unknown>, member),
  marks: partMarks(marks, markedAs(member)),
  heard,
});

const wholeMark = (a: Version, b: Version) =>
  latest(partMarks(a.marks, ''), partMarks(b.marks, ''));

function joinRecords(a: Version, b: Version): Joined {
  const value: Record<string, unknown> = {};
  const marks: Record<string, Marks> = {};
  const named = { ...namedMarks(a.marks), ...namedMarks(b.marks) };
  const isRow = Array.isArray(a.value);
  for (const member of Object.keys(Object.assign({}, a.value, b.value, named))) {
    if (member === '') continue;
    const [mine, other] = [partOf(a, member), partOf(b, member)];
    if (member === 'updatedAt') {
      value[member] = Math.max(mine.value as number, other.value as number);
      continue;
    }
    const joined = join(mine, other, isRow ? 'cells' : member);
    if (joined.value !== undefined) value[member] = joined.value;
    marks[markedAs(member)] = joined.marks;
  }
  return {
    value: isRow ? Object.values(value) : value,
    marks: packMarks(wholeMark(a, b), marks),
  };
}

/** Entry by entry. One that only one side has is new, or else the other has removed it. */
function joinLists(a: Version<readonly Entry[]>, b: Version<readonly Entry[]>): Joined {
  const [mine, other] = [entriesOf(a), entriesOf(b)];
  const [ours, theirs] = [meetMoved(mine, other), meetMoved(other, mine)];
  const order = joinIds({ ...a, value: [...ours.keys()] }, { ...b, value: [...theirs.keys()] });
  const joined = order.value.flatMap((key): Joined | Joined[] => {
    const [here, there] = [ours.get(key), theirs.get(key)];
    if (here && there) return joinEntries(here, there);
    const only = here ?? there;
    return only && !hasHeard((here ? b : a).heard, only.marks) ? only : [];
  });
  const parts = joined.map(({ value, marks }) => [keyOf(value as Entry), marks] as const);
  const marks = { ...namedMarks(order.marks), ...Object.fromEntries(parts) };
  return { value: joined.map(({ value }) => value), marks: packMarks(wholeMark(a, b), marks) };
}

type Versions = ReadonlyMap<string, Version>;

const entriesOf = ({ value, marks, heard }: Version<readonly Entry[]>): Versions =>
  new Map(
    value.map((one) => [keyOf(one), { value: one, marks: partMarks(marks, keyOf(one)), heard }]),
  );

/** A list of which nothing counts but the order: that of who knows the other's, or moved something last. */
export function joinIds(a: Version<readonly string[]>, b: Version<readonly string[]>) {
  const weKnow = hasHeard(a.heard, orderMarks(b.marks));
  const theyKnow = hasHeard(b.heard, orderMarks(a.marks));
  const lastMoved = (one: Version) => ({ value: one.value, marks: lastOrder(one.marks) });
  const isOurs = weKnow === theyKnow ? isLater(lastMoved(a), lastMoved(b)) : weKnow;
  const [first, second] = isOurs ? [a, b] : [b, a];
  const ids = weave(first.value, second.value, 'top');
  return {
    value: isSame(ids, a.value) ? a.value : ids,
    marks: packMarks(wholeMark(a, b), { ...orderMarks(a.marks, b.marks), ...orderOf(first.marks) }),
  };
}

/** A segment or a row. Of two that can't become one both stay: nobody's words are lost. */
function joinEntries(a: Version, b: Version): Joined | Joined[] {
  const [first, second] = weLead(a, b) ? [a, b] : [b, a];
  if (kindOf(a.value) !== kindOf(b.value)) {
    return areApart(a, b) ? [first, asCopy(second)] : first;
  }
  const joined = join(a, b);
  const replaced = [
    ...(losesWords(first, second, joined) ? [first] : []),
    ...(losesWords(second, first, joined) ? [second] : []),
  ];
  return [joined, ...replaced.map(asCopy)];
}

/** Whether something was written here that the other side has replaced without knowing it. */
function losesWords(ours: Version, theirs: Version, joined: Joined): boolean {
  const [others, left] = [textsIn(theirs), textsIn({ ...ours, ...joined })];
  return textsIn(ours).some((text, at) => {
    const [other, now] = [others[at], left[at]];
    return other && now && areApart(text, other) && !holdsWords(wordsOf(now), wordsOf(text));
  });
}

/** The texts of a segment or row, without those of its rows. */
const textsIn = (entry: Version): readonly Version[] =>
  WRITTEN.map((member) => partOf(entry, member)).flatMap((text) =>
    Array.isArray(text.value) ? text.value.map((_, cell) => partOf(text, `${cell}`)) : text,
  );

/** The earlier version moves into a segment or row of its own. */
function asCopy(version: Version): Version {
  const copy = copyOf(version.value as Segment);
  return {
    ...version,
    value: copy,
    marks: 'items' in copy ? latest(version.marks) : marksOfText(version),
  };
}

/** It exists since somebody wrote it. What was done to the row it was keeps nobody from removing it. */
function marksOfText({ marks }: Version): Marks {
  const written = latest(...WRITTEN.map((member) => partMarks(marks, member)));
  const others = Object.entries(namedMarks(marks)).filter(([, part]) => latest(part) > written);
  return packMarks(
    written,
    Object.fromEntries(others.map(([name, part]) => [name, cameAlong(latest(part))])),
  );
}

/** What the other side has moved already still stands in its old place here. */
function meetMoved(entries: Versions, others: Versions): Versions {
  const moved = [...entries].map(([key, version]) => {
    const id = isPlainRecord(version.value) ? copyId(version.value as Segment) : '';
    return others.has(id) ? ([id, asCopy(version)] as const) : ([key, version] as const);
  });
  return new Map(moved);
}
