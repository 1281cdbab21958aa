// Version vectors. Each part of a note (its title, the text of a row, a tick) has the timestamp of its last change,
// and each device knows the latest timestamp it has seen from every other device. From these two follows whether one
// change was made after seeing the other, or both concurrently. No common earlier version is needed for that.
//
// Sync files and variables call timestamps `marks`, and a version vector `heard`.

import { isPlainRecord, isText } from '@/model/exchange/checkValues';
import type { Entries } from '@/model/layeredMap';
import { own } from '@/model/own';
import type { Millis } from '@/model/records';

/**
 * When and on which device something was changed: nine base-36 digits of time, then five characters of the device.
 * It is a Lamport timestamp: a change made after seeing another one has a greater timestamp, whatever the clocks say.
 */
export type Timestamp = string;
/**
 * One timestamp for a whole record or value, or one for each part. A part that isn't listed has the timestamp under
 * "", and so do parts of parts.
 */
export type Timestamps = Timestamp | { readonly [part: string]: Timestamps };
/** By device, the time of the latest change that has been seen from it. */
export type VersionVector = Readonly<Record<string, string>>;

const TIME = 9;
const WRITER = 5;
/** Ends the timestamp of a record that a device only received, from a backup for example. */
const BROUGHT = '~';
/**
 * Ends the timestamp of a change that the user didn't make, such as a word that Smart Format made bold or the end of a
 * share. It gives way to any other change, and counts as seen by every device.
 */
const ALONG = '=';
/** Separates a timestamp from the version of a shared document that contains the change, and from that share's id. */
const IN_SHARE = '@';
/** In the timestamps of a list: its last insertion or removal, and its last reordering. No part has such a name. */
const ENTRIES = '+';
const ORDER = '<';
/** In the timestamps of a note or page: when its deletion was undone. */
const BACK = '!';
/** The parts of a note's or page's timestamps that tell since when it exists. */
export const EXISTENCE = [ENTRIES, BACK];

export const timeText = (time: Millis): string => time.toString(36).padStart(TIME, '0');
export const timestampOf = (time: Millis, writer: string): Timestamp =>
  timeText(Math.max(0, time)) + writer;
export const broughtTimestamp = (time: Millis, writer: string): Timestamp =>
  timestampOf(time, writer) + BROUGHT;
export const cameAlong = (mark: Timestamp): Timestamp => mark.slice(0, TIME + WRITER) + ALONG;
export const isAlong = (marks: Timestamps): boolean => isText(marks) && marks.endsWith(ALONG);
export const writerNamed = (id: string): string => id.slice(-WRITER).padStart(WRITER, '0');

/** For a record without a timestamp. No device has seen it, so no device can have removed it. */
export const UNMARKED: Timestamp = timestampOf(0, '-----');

/** The timestamps of a note that was received just now, with the content it had at `time`. */
export const broughtNow = (time: Millis, mark: Timestamp): Timestamps => ({
  '': broughtTimestamp(time, writerOf(mark)),
  [ENTRIES]: mark,
});

/** Replaces each timestamp of a record and its parts by what `change` returns for it. */
function mapTimestamps(marks: Timestamps, change: (mark: Timestamp) => Timestamp): Timestamps {
  if (isText(marks)) return change(marks);
  const parts = Object.entries(marks);
  return Object.fromEntries(parts.map(([part, one]) => [part, mapTimestamps(one, change)]));
}

/**
 * The timestamps of a note whose deletion was undone at `mark`: new to devices that have seen the deletion. Changes
 * that this device made after its last upload, at `toldAt`, get a new timestamp too, since other devices may take them
 * for deleted.
 */
export function cameBack(marks: Timestamps, mark: Timestamp, toldAt: Millis = 0): Timestamps {
  const told = mapTimestamps(marks, (part) => {
    const isTold = part.slice(0, TIME) <= timeText(toldAt) || part.length > TIME + WRITER;
    return isTold || writerOf(part) !== writerOf(mark) ? part : mark;
  });
  return packTimestamps(latest(partTimestamps(told, '')), {
    ...namedTimestamps(told),
    [BACK]: mark,
  });
}

/** Whether the note is unchanged since a backup brought it. */
export const isBrought = (marks: Timestamps): boolean =>
  latest(partTimestamps(marks, '')).endsWith(BROUGHT) &&
  Object.keys(namedTimestamps(marks)).every((part) => part === '' || part === ENTRIES);

export const writerOf = (mark: Timestamp): string => mark.slice(TIME, TIME + WRITER);

export const isTimestamps = (value: unknown): value is Timestamps =>
  isText(value) || (isPlainRecord(value) && Object.values(value).every(isTimestamps));

/** Whether a device has seen all of these changes. */
export function hasSeen(heard: VersionVector, marks: Timestamps): boolean {
  if (!isText(marks)) return Object.values(marks).every((part) => hasSeen(heard, part));
  if (marks.endsWith(ALONG)) return true;
  const time = marks.slice(0, TIME);
  const known = marks.endsWith(BROUGHT) ? own(heard, BROUGHT) : undefined;
  if ((known ?? own(heard, writerOf(marks)) ?? '') >= time) return true;
  const [, version, share] = marks.split(IN_SHARE);
  return version !== undefined && (own(heard, IN_SHARE + share) ?? '') >= version;
}

export const hasVersion = (heard: VersionVector, shareId: string, version: number): boolean =>
  (own(heard, IN_SHARE + shareId) ?? '') >= timeText(version);

/** What a device has seen that has received this version of a shared document: also every version before it. */
export const vectorOf = (shareId: string, version: number): VersionVector => ({
  [IN_SHARE + shareId]: timeText(version),
});

/** Which device has seen more: 1 for the first, -1 for the second, 0 if they are equal or each lacks something. */
function compareVectors(ours: VersionVector, theirs: VersionVector): number {
  const hasLater = (a: VersionVector, b: VersionVector) =>
    Object.entries(a).some(([writer, time]) => time > (own(b, writer) ?? ''));
  return Number(hasLater(ours, theirs)) - Number(hasLater(theirs, ours));
}

/** Like `compareVectors`, but if one device has received a later version of a share, only shares count. */
export function compareKnowledge(ours: VersionVector, theirs: VersionVector): number {
  const sharesIn = (heard: VersionVector): VersionVector =>
    Object.fromEntries(Object.entries(heard).filter(([writer]) => writer.startsWith(IN_SHARE)));
  return compareVectors(sharesIn(ours), sharesIn(theirs)) || compareVectors(ours, theirs);
}

/** Leaves out the versions of all shares but these. */
export const withShares = (
  heard: VersionVector,
  shareIds: readonly (string | undefined)[],
): VersionVector =>
  Object.fromEntries(
    Object.entries(heard).filter(
      ([writer]) => !writer.startsWith(IN_SHARE) || shareIds.includes(writer.slice(1)),
    ),
  );

/** Adds to the timestamps which version of a shared document contains the changes. The first such version counts. */
export const inShare = (shareId: string, version: number, marks: Timestamps): Timestamps =>
  mapTimestamps(marks, (mark) => {
    const isPlain = mark.length === TIME + WRITER;
    return isPlain ? [mark, timeText(version), shareId].join(IN_SHARE) : mark;
  });

/** When the content that came from a backup was last changed, or null if it didn't come from one. */
export function broughtTime(marks: Timestamps): string | null {
  const whole = latest(partTimestamps(marks, ''));
  // Undoing a deletion gives the note a time that is in no backup.
  const isFromBackup = whole.endsWith(BROUGHT) && !Object.hasOwn(namedTimestamps(marks), BACK);
  return isFromBackup ? whole.slice(0, TIME) : null;
}

/** A backup has no timestamps, only each note's `updatedAt`. Every later version counts as made after seeing it. */
export const vectorWithBackup = (
  heard: VersionVector,
  marks: Timestamps,
  updatedAt: Millis,
): VersionVector => ({
  ...heard,
  [BROUGHT]: broughtTime(marks) ?? timeText(updatedAt),
});

export function joinVectors(ours: VersionVector, theirs: VersionVector): VersionVector {
  const later = Object.entries(theirs).filter(([writer, time]) => time > (own(ours, writer) ?? ''));
  return later.length > 0 ? { ...ours, ...Object.fromEntries(later) } : ours;
}

export const latestTime = (heard: VersionVector): Millis =>
  Math.max(0, ...Object.values(heard).map((time) => Number.parseInt(time, 36)));

/** Gives the changes that a device made after `time` to another device. */
export const withNewWriter = (
  marks: Timestamps,
  time: string,
  from: string,
  to: string,
): Timestamps =>
  mapTimestamps(marks, (mark) => {
    const isLater = writerOf(mark) === from && mark.slice(0, TIME) > time;
    return isLater ? mark.slice(0, TIME) + to + mark.slice(TIME + WRITER) : mark;
  });

/** The greatest of all these timestamps. */
export function latest(...all: readonly Timestamps[]): Timestamp {
  const marks = all.map((one) => (isText(one) ? one : latest(...Object.values(one))));
  return marks.sort().at(-1) ?? '';
}

const timestampsIn = (marks: Timestamps): readonly Timestamp[] =>
  isText(marks) ? [marks] : Object.values(marks).flatMap(timestampsIn);

/** The greatest of these timestamps. Changes that the user didn't make only count if there are no others. */
export function latestWritten(...all: readonly Timestamps[]): Timestamp {
  const marks = all.flatMap(timestampsIn);
  const written = marks.filter((mark) => !mark.endsWith(ALONG));
  return latest(...(written.length > 0 ? written : marks));
}

/**
 * The timestamps of one value that was merged from several changes: a device has seen the value once it has seen all
 * of them. Keeps the latest timestamp of each device.
 */
export function uniteTimestamps(...all: readonly Timestamps[]): Timestamps {
  const writers = all
    .flatMap(timestampsIn)
    .toSorted()
    .map((mark) => [mark.endsWith(ALONG) ? ALONG : writerOf(mark), mark] as const);
  const last = [...new Map(writers)].toSorted(([, a], [, b]) => (a < b ? 1 : -1));
  return packTimestamps(last[0]?.[1] ?? '', Object.fromEntries(last.slice(1)));
}

export const namedTimestamps = (marks: Timestamps): Entries<Timestamps> =>
  isText(marks) ? {} : marks;

export function partTimestamps(marks: Timestamps, part: string): Timestamps {
  if (isText(marks)) return marks;
  const whole = own(marks, '') ?? '';
  const found = own(marks, part) ?? whole;
  return isText(found) || Object.hasOwn(found, '') ? found : { '': whole, ...found };
}

/** Joins the timestamps of a record and its parts. Leaves out parts that have the timestamp of the whole. */
export function packTimestamps(whole: Timestamp, parts: Entries<Timestamps>): Timestamps {
  const others = Object.entries(parts).flatMap(([part, marks]) => {
    if (part === '' || marks === whole) return [];
    const { '': own, ...named } = namedTimestamps(marks);
    return [[part, own === whole ? named : marks] as const];
  });
  return others.length > 0 ? { '': whole, ...Object.fromEntries(others) } : whole;
}

/**
 * Shrinks the timestamps of each record that only one device has changed, and not since `heardUntil`, to the last one.
 * A device that has seen that one has seen the others, too.
 */
export function settleTimestamps(
  marks: Entries<Timestamps>,
  heardUntil: Millis,
): Entries<Timestamps> {
  const settled = Object.entries(marks).flatMap(([id, all]) => {
    const last = isText(all) ? '' : latest(all);
    const isSettled = last && last < timeText(heardUntil) && isBy(writerOf(last), all);
    return isSettled ? [[id, last] as const] : [];
  });
  return settled.length > 0 ? { ...marks, ...Object.fromEntries(settled) } : marks;
}

const isBy = (writer: string, marks: Timestamps): boolean =>
  isText(marks)
    ? writerOf(marks) === writer
    : Object.values(marks).every((part) => isBy(writer, part));

export const orderTimestamps = (...all: readonly Timestamps[]): Entries<Timestamp> => ({
  [ENTRIES]: latest(...all.map((marks) => partTimestamps(marks, ENTRIES))),
  [ORDER]: latest(...all.map((marks) => partTimestamps(marks, ORDER))),
});

/** The last reordering. It decides about the order, not the last insertion. */
export const lastOrder = (marks: Timestamps): Timestamp => latest(partTimestamps(marks, ORDER));

export const orderOf = (marks: Timestamps): Entries<Timestamp> => ({ [ORDER]: lastOrder(marks) });
