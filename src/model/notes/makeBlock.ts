import { COLUMN_TITLES, DEFAULT_TEXT_TITLE, isPageOnlyKind, LIST_PLACEHOLDER } from '@/model/kinds';
import { newId } from '@/model/newId';
import type {
  Block,
  ColumnSide,
  DayKey,
  LinkSegment,
  ListItem,
  ListKind,
  ListSegment,
  LocationSegment,
  LogRow,
  Millis,
  PageOnlyKind,
  PageOnlySegment,
  RowKind,
  RowSegment,
  Segment,
  SegmentKind,
  SumRow,
  TableSegment,
  TallyRow,
  TextSegment,
  TimelineRow,
} from '@/model/records';
import { showMoment } from '@/model/time/clockTime';
import { createdNow } from '@/model/time/utcOffset';

/** What a row of each kind is. */
export type RowOf = {
  readonly checklist: ListItem;
  readonly bullets: ListItem;
  readonly numbered: ListItem;
  readonly timeline: TimelineRow;
  readonly log: LogRow;
  readonly tally: TallyRow;
  readonly sum: SumRow;
};

/** The `time` of a row logged at this moment. */
const logStamp = (now: Millis) => showMoment(now, '24');

export const makeTextSegment = (text = ''): TextSegment => ({ id: newId(), type: 'text', text });

export const makeLinkSegment = (url = ''): LinkSegment => ({ id: newId(), type: 'link', url });

/** A place, before it stands in a note. Without coordinates only its name is known. */
export type Place = Omit<LocationSegment, 'id' | 'type'>;

export const makeLocationSegment = (place: Place): LocationSegment => ({
  id: newId(),
  type: 'location',
  ...place,
});

export function makeItem(text = '', kind: ListKind = 'bullets'): ListItem {
  return kind === 'checklist' ? { id: newId(), text, done: false } : { id: newId(), text };
}

export const makeListSegment = (kind: ListKind, texts: readonly string[] = ['']): ListSegment => ({
  id: newId(),
  type: kind,
  items: texts.map((text) => makeItem(text, kind)),
});

const MAKE_ROW: { [K in RowKind]: (text: string, now: Millis) => RowOf[K] } = {
  checklist: (text) => makeItem(text, 'checklist'),
  bullets: (text) => makeItem(text),
  numbered: (text) => makeItem(text),
  timeline: (text) => ({ id: newId(), label: '', text }),
  log: (text, now) => ({ id: newId(), time: logStamp(now), text }),
  tally: (text) => ({ id: newId(), text, count: 0 }),
  sum: (text) => ({ id: newId(), text, amount: '' }),
};

export function makeRow<K extends RowKind>(kind: K, text = '', now = Date.now()): RowOf[K] {
  return MAKE_ROW[kind](text, now);
}

/** A segment of the kind with one new row of empty text. */
export function makeRowSegment(kind: RowKind, now = Date.now()): RowSegment {
  const id = newId();
  switch (kind) {
    case 'timeline':
      return { id, type: kind, items: [makeRow(kind)] };
    case 'log':
      return { id, type: kind, items: [makeRow(kind, '', now)] };
    case 'tally':
      return { id, type: kind, items: [makeRow(kind)] };
    case 'sum':
      return { id, type: kind, items: [makeRow(kind)] };
    default:
      return makeListSegment(kind);
  }
}

/** The first row is the header row. */
export const makeTableSegment = (...rows: readonly (readonly string[])[]): TableSegment => ({
  id: newId(),
  type: 'table',
  items: rows.map((cells) => ({ id: newId(), cells })),
});

export const makeColumnSide = (title: string): ColumnSide => ({
  title,
  items: [{ id: newId(), text: '' }],
});

export function makePageSegment(kind: PageOnlyKind): PageOnlySegment;
export function makePageSegment(kind: SegmentKind): PageOnlySegment | undefined;
export function makePageSegment(kind: SegmentKind): PageOnlySegment | undefined {
  const id = newId();
  switch (kind) {
    case 'heading':
      return { id, type: kind, level: 1, text: '' };
    case 'divider':
      return { id, type: kind };
    case 'table':
      return makeTableSegment(['', ''], ['', '']);
    case 'callout':
      return { id, type: kind, text: '' };
    case 'toggle':
      return { id, type: kind, title: '', text: '' };
    case 'columns':
      return {
        id,
        type: kind,
        left: makeColumnSide(COLUMN_TITLES.left),
        right: makeColumnSide(COLUMN_TITLES.right),
      };
    case 'quote':
      return { id, type: kind, text: '', who: '' };
    case 'sketch':
      return { id, type: kind, aspect: 0.6, strokes: [] };
    default:
      return undefined;
  }
}

/** A photo is no kind to begin with: it is put into a note once it was taken or chosen. */
export type NewBlockKind = Exclude<SegmentKind, 'photo'>;

/** A new note, ready to be written in. Its time is also that of a log's first row. */
export function makeBlock(kind: NewBlockKind, dayKey: DayKey, createdAt = Date.now()): Block {
  const make = (title: string, titlePlaceholder: string | undefined, segments: Segment[]) => ({
    id: newId(),
    dayKey,
    ...createdNow(createdAt),
    updatedAt: createdAt,
    title,
    ...(titlePlaceholder && { titlePlaceholder }),
    segments,
    saved: false,
  });
  if (kind === 'text') return make(DEFAULT_TEXT_TITLE, undefined, [makeTextSegment()]);
  if (isPageOnlyKind(kind)) return make('', undefined, [makePageSegment(kind)]);
  const placeholder = LIST_PLACEHOLDER[kind];
  // The location sheet adds the place once it is chosen.
  if (kind === 'location') return make('', placeholder, []);
  if (kind === 'link') return make('', placeholder, [makeLinkSegment()]);
  return make('', placeholder, [makeRowSegment(kind, createdAt)]);
}
