// Whether a value from outside (a row of the database, a backup, a shared document) is one of our
// records. Members that no check names are free, so a record of a later version still passes. The
// strict checks guard files and documents that anyone may have written; the plain ones guard what
// this application saved itself, where refusing a note would take it from its owner.

import { isRowSegment } from '@/model/kinds';
import { own } from '@/model/own';
import type { Block, DayKey, Page, PageDate, Segment, ShareInfo } from '@/model/records';
import { isValidDayKey } from '@/model/time/dayKey';

export type Check = (value: unknown) => boolean;
export type PlainRecord = Readonly<Record<string, unknown>>;

const NOT_IN_ID = /[^\w-]/;
const PHOTO_NAME = /^[\w-]+\.jpg$/;
const NEUTRAL_TIME = /^(?:[01]\d|2[0-3]):[0-5]\d$/;

/** Legal by its characters, but as a key of a plain object each would reach into the object itself. */
const RESERVED_IDS = new Set(['__proto__', 'constructor', 'prototype']);

export function isPlainRecord(value: unknown): value is PlainRecord {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

export function isId(value: unknown): value is string {
  if (!isText(value) || value === '' || value.length > 64) return false;
  return !NOT_IN_ID.test(value) && !RESERVED_IDS.has(value);
}

/** The name of a file in the photos folder. It can't lead out of that folder. */
export function isPhotoName(value: unknown): value is string {
  return typeof value === 'string' && PHOTO_NAME.test(value);
}

export const isText = (value: unknown): value is string => typeof value === 'string';
export const isBoolean: Check = (value) => typeof value === 'boolean';
export const isNumber = (value: unknown): value is number => Number.isFinite(value);

/** Notes come in runs of one day, and asking the calendar takes longer than all other checks. */
let lastDayKey: DayKey | undefined;

export function isDayKey(value: unknown): value is DayKey {
  if (!isText(value)) return false;
  if (value !== lastDayKey && !isValidDayKey(value)) return false;
  lastDayKey = value;
  return true;
}

export const oneOf =
  (...values: readonly unknown[]): Check =>
  (value) =>
    values.includes(value);

export const optional =
  (check: Check): Check =>
  (value) =>
    value === undefined || check(value);

export const listOf =
  (check: Check, most = Number.POSITIVE_INFINITY): Check =>
  (value) => {
    if (!Array.isArray(value) || value.length > most) return false;
    for (let index = 0; index < value.length; index += 1) if (!check(value[index])) return false;
    return true;
  };

export function recordOf(members: Readonly<Record<string, Check>>): Check {
  const names = Object.keys(members);
  const checks = Object.values(members);
  return (value) => {
    if (!isPlainRecord(value)) return false;
    for (let index = 0; index < names.length; index += 1) {
      if (!checks[index]?.(value[names[index] as string])) return false;
    }
    return true;
  };
}

const isOptionalId = optional(isId);
const isOptionalText = optional(isText);
const isOptionalBoolean = optional(isBoolean);
const isOptionalDayKey = optional(isDayKey);

// Every start checks all notes. A phone takes twice as long to look members up by their names as to
// read them in place, so notes and the rows of most of them are checked like this.
const listItems = listOf(
  (item) =>
    isPlainRecord(item) &&
    isId(item.id) &&
    isText(item.text) &&
    isOptionalBoolean(item.done) &&
    isOptionalDayKey(item.writtenOn),
);
const columnSide = recordOf({ title: isText, items: listItems });
const stroke = recordOf({
  ink: oneOf('charcoal', 'blue', 'red'),
  width: isNumber,
  points: listOf(isNumber),
});

const SEGMENT_CHECKS: Readonly<Record<Segment['type'], Check>> = {
  text: recordOf({ text: isText }),
  checklist: recordOf({ items: listItems }),
  bullets: recordOf({ items: listItems }),
  numbered: recordOf({ items: listItems }),
  timeline: recordOf({ items: listOf(recordOf({ id: isId, text: isText, label: isText })) }),
  log: recordOf({ items: listOf(recordOf({ id: isId, text: isText, time: isText })) }),
  tally: recordOf({ items: listOf(recordOf({ id: isId, text: isText, count: isNumber })) }),
  sum: recordOf({
    items: listOf(recordOf({ id: isId, text: isText, amount: isText })),
    split: optional(isNumber),
  }),
  location: recordOf({
    name: isText,
    address: isText,
    latitude: optional(isNumber),
    longitude: optional(isNumber),
  }),
  link: recordOf({ url: isText, title: optional(isText), image: optional(isText) }),
  photo: recordOf({
    file: isPhotoName,
    width: isNumber,
    height: isNumber,
    caption: optional(isText),
  }),
  heading: recordOf({ level: oneOf(1, 2), text: isText }),
  divider: () => true,
  table: recordOf({ items: listOf(recordOf({ id: isId, cells: listOf(isText, 4) })) }),
  callout: recordOf({ text: isText }),
  toggle: recordOf({ title: isText, text: isText }),
  columns: recordOf({ left: columnSide, right: columnSide }),
  quote: recordOf({ text: isText, who: isText }),
  sketch: recordOf({ aspect: isNumber, strokes: listOf(stroke) }),
};

export function validSegment(value: unknown): value is Segment {
  if (!isPlainRecord(value) || !isId(value.id) || !isText(value.type)) return false;
  return own(SEGMENT_CHECKS, value.type)?.(value) ?? false;
}

export function validSegmentStrict(value: unknown): value is Segment {
  if (!validSegment(value)) return false;
  if (value.type === 'photo') return hasArea(value) && optional(listOf(isText))(value.asks);
  if (value.type === 'sketch') return value.aspect >= 0 && value.aspect <= TALLEST_SKETCH;
  // Whoever asks a segment for its rows goes by this member, so a text must not bring a false one.
  return !('items' in value) || isRowSegment(value) || value.type === 'table';
}

/** The paper under a sketch is drawn line by line, and a browser gives up on a million of them. */
const TALLEST_SKETCH = 10;

const hasArea = (size: { readonly width: number; readonly height: number }) =>
  size.width > 0 && size.height > 0;

const isShareInfo = recordOf({
  id: isText,
  mine: isBoolean,
  role: oneOf('owner', 'edit', 'view'),
  from: optional(isText),
  with: listOf(isText),
  version: isNumber,
  sent: isText,
});

export function validShareInfo(value: unknown): value is ShareInfo {
  return isShareInfo(value);
}

const areSegments = listOf(validSegment);

export function validBlock(value: unknown): value is Block {
  return (
    isPlainRecord(value) &&
    isId(value.id) &&
    isDayKey(value.dayKey) &&
    isNumber(value.createdAt) &&
    isText(value.title) &&
    isBoolean(value.saved) &&
    areSegments(value.segments) &&
    isOptionalId(value.pageId) &&
    isOptionalId(value.movedTo) &&
    isOptionalBoolean(value.pinned) &&
    isOptionalText(value.scheduleId)
  );
}

export function validBlockStrict(value: unknown): value is Block {
  return (
    validBlock(value) &&
    optional(isText)(value.titlePlaceholder) &&
    optional(isBoolean)(value.standalone) &&
    optional(isText)(value.fromPage) &&
    optional(validShareInfo)(value.shared) &&
    value.segments.every(validSegmentStrict) &&
    isDistinct(idsIn(value.segments))
  );
}

/** The ids of the segments and of everything in them that has one, in reading order. */
function idsIn(segments: readonly Segment[]): string[] {
  return segments.flatMap((segment) => [segment, ...rowsIn(segment)].map(({ id }) => id));
}

function rowsIn(segment: Segment): readonly { readonly id: string }[] {
  if (segment.type === 'columns') return [...segment.left.items, ...segment.right.items];
  return 'items' in segment ? segment.items : [];
}

function isDistinct(ids: readonly string[]): boolean {
  return new Set(ids).size === ids.length;
}

const hasPageDateMembers = recordOf({
  start: isDayKey,
  end: optional(isDayKey),
  from: optional((value) => isText(value) && NEUTRAL_TIME.test(value)),
  to: optional((value) => isText(value) && NEUTRAL_TIME.test(value)),
  showOnToday: isBoolean,
  liveActivity: isBoolean,
  remind: isBoolean,
  countdown: optional(isBoolean),
});

function isPageDate(value: unknown): value is PageDate {
  if (!hasPageDateMembers(value)) return false;
  const { start, end } = value as PageDate;
  return end === undefined || end >= start;
}

const isPage = recordOf({
  id: isId,
  title: isText,
  subtitle: isText,
  createdAt: isNumber,
  updatedAt: isNumber,
  blockIds: listOf(isId),
  pinned: optional(isBoolean),
  color: optional(oneOf('blue', 'red', 'green', 'purple', 'orange', 'teal')),
  shade: optional(isText),
  date: optional(isPageDate),
  titleHintOff: optional(isBoolean),
  emoji: optional(isText),
  locked: optional(isBoolean),
  tags: optional(listOf(isText)),
  folder: optional(isText),
  folders: optional(listOf(isText)),
  coverPhoto: optional(recordOf({ file: isText, width: isNumber, height: isNumber })),
});

export function validPage(value: unknown): value is Page {
  return isPage(value);
}

export function validPageStrict(value: unknown): value is Page {
  return (
    validPage(value) &&
    optional(validShareInfo)(value.shared) &&
    isDistinct(value.blockIds) &&
    (value.coverPhoto === undefined ||
      (isPhotoName(value.coverPhoto.file) && hasArea(value.coverPhoto)))
  );
}
