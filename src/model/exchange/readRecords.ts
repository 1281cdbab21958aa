// The one gate for notes, pages and their parts, whether they come from the database, a backup, the cloud or other
// people. Each record has one schema, with the types and bounds of its members.
import { own } from '@/model/own';
import type {
  Block,
  CalloutSegment,
  ColumnSide,
  ColumnsSegment,
  DividerSegment,
  HeadingSegment,
  LinkSegment,
  ListItem,
  ListSegment,
  LocationSegment,
  LogRow,
  LogSegment,
  NoteTemplate,
  Page,
  PageDate,
  PhotoFile,
  PhotoSegment,
  Preset,
  QuoteSegment,
  Schedule,
  Segment,
  SegmentKind,
  SegmentOf,
  ShareInfo,
  SketchSegment,
  SketchStroke,
  Starter,
  SumRow,
  SumSegment,
  TableRow,
  TableSegment,
  TallyRow,
  TallySegment,
  TextSegment,
  TimelineRow,
  TimelineSegment,
  ToggleSegment,
} from '@/model/records';
import { checked, type Readable } from '@/model/settings/fields';
import {
  isBoolean,
  isDayKey,
  isId,
  isNumber,
  isPhotoName,
  isPlainRecord,
  isText,
  LATEST,
} from './checkValues';
import { between, choiceOf, list, optional, record, rightIfAny, where } from './shape';

const text = checked<string>(isText);
const flag = checked<boolean>(isBoolean);
const number = checked<number>(isNumber);
const id = checked<string>(isId);
const dayKey = checked<string>(isDayKey);

const time = between(0, LATEST);

const NEUTRAL_TIME = /^(?:[01]\d|2[0-3]):[0-5]\d$/;
const clock = checked<string>((value) => isText(value) && NEUTRAL_TIME.test(value));
const color = choiceOf('blue', 'red', 'green', 'purple', 'orange', 'teal');

const photoName = checked<string>(isPhotoName);
const pixels = between(0, 100_000);
/** A photo without area has no place on the screen. */
const side: Readable<number> = {
  read: (value) => (isNumber(value) && value <= 0 ? 1 : pixels.read(value)),
};

/** Counts are added up when versions are merged. The sum must stay a number that JSON can hold. */
const count = between(-Number.MAX_SAFE_INTEGER, Number.MAX_SAFE_INTEGER);

/** The paper under a sketch is drawn line by line, and a browser gives up on a million of them. */
const TALLEST_SKETCH = 10;
/** Far outside any sketch. Android ends the application when it draws to a place beyond its numbers. */
const FAR_AWAY = 100_000;
const place = between(-FAR_AWAY, FAR_AWAY);

const DAY_MINUTES = 24 * 60;

const smartFormatOptOut = optional(flag);
const writtenOn = optional(dayKey);
const utcOffset = optional(between(-DAY_MINUTES, DAY_MINUTES));
const listSegment = record<ListSegment>({
  id,
  type: choiceOf('checklist', 'bullets', 'numbered'),
  items: list(record<ListItem>({ id, text, done: optional(flag), writtenOn, utcOffset })),
  smartFormatOptOut,
});
const columnSide = record<ColumnSide>({ title: text, items: list(record({ id, text })) });

const SEGMENTS: { readonly [Kind in SegmentKind]: Readable<SegmentOf<Kind>> } = {
  text: record<TextSegment>({ id, type: choiceOf('text'), text, writtenOn, smartFormatOptOut }),
  checklist: listSegment,
  bullets: listSegment,
  numbered: listSegment,
  timeline: record<TimelineSegment>({
    id,
    type: choiceOf('timeline'),
    items: list(record<TimelineRow>({ id, label: text, text })),
    smartFormatOptOut,
  }),
  log: record<LogSegment>({
    id,
    type: choiceOf('log'),
    items: list(record<LogRow>({ id, time: text, text })),
    smartFormatOptOut,
  }),
  tally: record<TallySegment>({
    id,
    type: choiceOf('tally'),
    items: list(record<TallyRow>({ id, text, count })),
    smartFormatOptOut,
  }),
  sum: record<SumSegment>({
    id,
    type: choiceOf('sum'),
    items: list(record<SumRow>({ id, text, amount: text })),
    split: optional(between(1, 50)),
    smartFormatOptOut,
  }),
  location: record<LocationSegment>({
    id,
    type: choiceOf('location'),
    name: text,
    address: text,
    latitude: optional(between(-90, 90)),
    longitude: optional(between(-180, 180)),
  }),
  link: record<LinkSegment>({
    id,
    type: choiceOf('link'),
    url: text,
    title: optional(text),
    image: optional(text),
  }),
  photo: record<PhotoSegment>({
    id,
    type: choiceOf('photo'),
    file: photoName,
    width: side,
    height: side,
    caption: optional(text),
    asks: optional(list(text)),
  }),
  heading: record<HeadingSegment>({ id, type: choiceOf('heading'), level: choiceOf(1, 2), text }),
  divider: record<DividerSegment>({ id, type: choiceOf('divider') }),
  table: record<TableSegment>({
    id,
    type: choiceOf('table'),
    items: list(record<TableRow>({ id, cells: list(text, 4) })),
  }),
  callout: record<CalloutSegment>({ id, type: choiceOf('callout'), text }),
  toggle: record<ToggleSegment>({ id, type: choiceOf('toggle'), title: text, text }),
  columns: record<ColumnsSegment>({
    id,
    type: choiceOf('columns'),
    left: columnSide,
    right: columnSide,
  }),
  quote: record<QuoteSegment>({ id, type: choiceOf('quote'), text, who: text }),
  sketch: record<SketchSegment>({
    id,
    type: choiceOf('sketch'),
    aspect: between(0, TALLEST_SKETCH),
    strokes: list(
      record<SketchStroke>({
        ink: choiceOf('charcoal', 'blue', 'red'),
        width: between(0, FAR_AWAY),
        points: list(place),
      }),
    ),
  }),
};

/** Undefined for a kind that only a later version knows. */
const segment: Readable<Segment> = {
  read: (value) =>
    isPlainRecord(value) && isText(value.type)
      ? own<Readable<Segment>>(SEGMENTS, value.type)?.read(value)
      : undefined,
};

const textsById = checked<Readonly<Record<string, string>>>(
  (value) => isPlainRecord(value) && Object.values(value).every(isText),
);

const shareInfo = record<ShareInfo>({
  id: text,
  mine: flag,
  role: choiceOf('owner', 'edit', 'view'),
  from: optional(text),
  with: list(text),
  version: number,
  sent: text,
  edits: optional(list(text)),
  removedBy: optional(textsById),
  account: optional(text),
});

type StoredBlock = Omit<Block, 'updatedAt'> & Partial<Pick<Block, 'updatedAt'>>;

const block = record<StoredBlock>({
  id,
  dayKey,
  createdAt: time,
  utcOffset,
  updatedAt: optional(time),
  title: text,
  titlePlaceholder: optional(text),
  segments: list(segment),
  saved: flag,
  pageId: optional(id),
  movedTo: optional(id),
  pinned: optional(flag),
  scheduleId: optional(text),
  standalone: optional(flag),
  fromPage: optional(text),
  shared: optional(shareInfo),
});

const date = where(
  record<PageDate>({
    start: dayKey,
    end: optional(dayKey),
    from: optional(clock),
    to: optional(clock),
    showOnToday: flag,
    liveActivity: flag,
    remind: flag,
    countdown: optional(flag),
  }),
  ({ start, end = start }) => end >= start,
);

/** A damaged lock still locks: the page's owner can open it, and nobody else may. */
const lock: Readable<boolean> = {
  read: (value) => (value === undefined ? value : (flag.read(value) ?? true)),
};

const page = record<Page>({
  id,
  title: text,
  subtitle: text,
  createdAt: time,
  updatedAt: time,
  blockIds: list(id),
  pinned: optional(flag),
  color: optional(color),
  shade: optional(text),
  date: optional(date),
  titleHintOff: optional(flag),
  emoji: optional(text),
  locked: optional(lock),
  tags: optional(list(text)),
  folder: optional(text),
  folders: optional(list(text)),
  coverPhoto: optional(record<PhotoFile>({ file: photoName, width: side, height: side })),
  shared: optional(shareInfo),
});

/** The first versions kept no `updatedAt` with notes. */
export const withUpdatedAt = <T extends Partial<StoredBlock>>(note: T): T =>
  note.updatedAt === undefined ? { ...note, updatedAt: note.createdAt } : note;

export function readBlock(value: unknown): Block | undefined {
  const found = block.read(value);
  return found && (withUpdatedAt(found) as Block);
}
export const readPage = page.read;

const segments = list(segment);

export const preset = record<Preset>({
  id: text,
  name: text,
  blocks: list(record<NoteTemplate>({ title: text, segments })),
});

/** The first starters had no title. */
type StoredStarter = Omit<Starter, 'title'> & Partial<Pick<Starter, 'title'>>;

const storedStarter = record<StoredStarter>({
  id: text,
  name: text,
  title: optional(text),
  segments,
});

export const starter: Readable<Starter> = {
  read: (value) => {
    const found = storedStarter.read(value);
    return found && { title: '', ...found };
  },
};

export const schedule = record<Schedule>({
  id: text,
  title: text,
  segments,
  days: list(choiceOf(0, 1, 2, 3, 4, 5, 6)),
  createdAt: time,
  every: rightIfAny(choiceOf('week', 'fortnight', 'month', 'year')),
  start: rightIfAny(dayKey),
  updatedAt: optional(time),
  lockScreen: optional(flag),
});
