import type {
  ListKind,
  ListSegment,
  NoteData,
  PageOnlyKind,
  RowKind,
  RowSegment,
  Segment,
  SegmentKind,
} from './records';

export const LIST_KINDS: readonly ListKind[] = ['checklist', 'bullets', 'numbered'];

export const ROW_KINDS: readonly RowKind[] = [...LIST_KINDS, 'timeline', 'log', 'tally', 'sum'];

/** The kinds that only notes on a page may hold. */
export const PAGE_ONLY_KINDS: readonly PageOnlyKind[] = [
  'heading',
  'divider',
  'table',
  'callout',
  'toggle',
  'columns',
  'quote',
  'sketch',
];

const includes = (kinds: readonly SegmentKind[], kind: SegmentKind) => kinds.includes(kind);

export const isListKind = (kind: SegmentKind): kind is ListKind => includes(LIST_KINDS, kind);
const isRowKind = (kind: SegmentKind): kind is RowKind => includes(ROW_KINDS, kind);
export const isPageOnlyKind = (kind: SegmentKind): kind is PageOnlyKind =>
  includes(PAGE_ONLY_KINDS, kind);

export const isListSegment = (segment: Segment): segment is ListSegment => isListKind(segment.type);
export const isRowSegment = (segment: Segment): segment is RowSegment => isRowKind(segment.type);

/** The title of a new text note. It counts as no title. */
export const DEFAULT_TEXT_TITLE = 'My Note';

/** The titles of new columns, until the user names them. */
export const COLUMN_TITLES = { left: 'For', right: 'Against' } as const;

/** The hint under which a new note waits for its title. */
export const LIST_PLACEHOLDER: Readonly<Record<RowKind | 'location' | 'link', string>> = {
  checklist: 'Checklist',
  bullets: 'List',
  numbered: 'Numbered list',
  location: 'Location',
  timeline: 'Timeline',
  log: 'Log',
  tally: 'Tally',
  sum: 'Sum',
  link: 'Link',
};

export const EMPTY_DATA: NoteData = { blocks: {}, days: {}, pages: {} };
