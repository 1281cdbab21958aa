// The records in which every note, day and page lives. They are plain values that never change in place:
// an operation returns new records, or the ones it was given when nothing changed, so stores and views
// tell a change by identity.

/** A local calendar date, "2027-01-31". Day keys compare as plain text. */
export type DayKey = string;

/** Milliseconds since the epoch. */
export type Millis = number;

export type ListKind = 'checklist' | 'bullets' | 'numbered';
export type RowKind = ListKind | 'timeline' | 'log' | 'tally' | 'sum';
export type PageOnlyKind =
  'heading' | 'divider' | 'table' | 'callout' | 'toggle' | 'columns' | 'quote' | 'sketch';
export type SegmentKind = Segment['type'];

/** The day from which a text counts ("tomorrow" is the day after), when that isn't its note's day. */
type Written = { readonly writtenOn?: DayKey };

/** An item of a list. */
export type ListItem = Written & {
  readonly id: string;
  readonly text: string;
  /** Only on checklists. */
  readonly done?: boolean;
  /** That of the note, for an item with a time that was added later: the user may have travelled since. */
  readonly utcOffset?: number;
};

/** `label` is a neutral time label once settled, or any short text. */
export type TimelineRow = { readonly id: string; readonly label: string; readonly text: string };

/** `time` is the neutral time label of when the row was logged, empty when cleared. */
export type LogRow = { readonly id: string; readonly time: string; readonly text: string };
export type TallyRow = { readonly id: string; readonly text: string; readonly count: number };

/** `amount` stays as it was typed. */
export type SumRow = { readonly id: string; readonly text: string; readonly amount: string };
export type Row = ListItem | TimelineRow | LogRow | TallyRow | SumRow;

export type TableRow = { readonly id: string; readonly cells: readonly string[] };
type ColumnItem = { readonly id: string; readonly text: string };
export type ColumnSide = { readonly title: string; readonly items: readonly ColumnItem[] };

export type SketchInk = 'charcoal' | 'blue' | 'red';

/** Points lie on a canvas 1000 units wide whose height follows the sketch's aspect. */
export type SketchStroke = {
  readonly ink: SketchInk;
  readonly width: number;
  readonly points: readonly number[];
};

/** Smart Format leaves a segment alone once the user has undone what it made of it. */
type Typed = { readonly smartFormatOptOut?: boolean };

export type TextSegment = Typed &
  Written & {
    readonly id: string;
    readonly type: 'text';
    readonly text: string;
  };
export type ListSegment = Typed & {
  readonly id: string;
  readonly type: ListKind;
  readonly items: readonly ListItem[];
};
export type TimelineSegment = Typed & {
  readonly id: string;
  readonly type: 'timeline';
  readonly items: readonly TimelineRow[];
};
export type LogSegment = Typed & {
  readonly id: string;
  readonly type: 'log';
  readonly items: readonly LogRow[];
};
export type TallySegment = Typed & {
  readonly id: string;
  readonly type: 'tally';
  readonly items: readonly TallyRow[];
};
export type SumSegment = Typed & {
  readonly id: string;
  readonly type: 'sum';
  readonly items: readonly SumRow[];
  /** How many people share the total, from 1 to 50; absent for 1. */
  readonly split?: number;
};
export type RowSegment = ListSegment | TimelineSegment | LogSegment | TallySegment | SumSegment;

export type LocationSegment = {
  readonly id: string;
  readonly type: 'location';
  readonly name: string;
  readonly address: string;
  readonly latitude?: number;
  readonly longitude?: number;
};

/** `title` and `image` are filled in when the link is previewed. */
export type LinkSegment = {
  readonly id: string;
  readonly type: 'link';
  readonly url: string;
  readonly title?: string;
  readonly image?: string;
};

/** A JPEG in the photos folder. */
export type PhotoFile = { readonly file: string; readonly width: number; readonly height: number };
export type PhotoSegment = PhotoFile & {
  readonly id: string;
  readonly type: 'photo';
  readonly caption?: string;
  /** First names of the people who asked for this photo to be sent. */
  readonly asks?: readonly string[];
};

export type HeadingSegment = {
  readonly id: string;
  readonly type: 'heading';
  readonly level: 1 | 2;
  readonly text: string;
};
export type DividerSegment = { readonly id: string; readonly type: 'divider' };

/** The first row is the header row. */
export type TableSegment = {
  readonly id: string;
  readonly type: 'table';
  readonly items: readonly TableRow[];
};
export type CalloutSegment = {
  readonly id: string;
  readonly type: 'callout';
  readonly text: string;
};
export type ToggleSegment = {
  readonly id: string;
  readonly type: 'toggle';
  readonly title: string;
  readonly text: string;
};
export type ColumnsSegment = {
  readonly id: string;
  readonly type: 'columns';
  readonly left: ColumnSide;
  readonly right: ColumnSide;
};
export type QuoteSegment = {
  readonly id: string;
  readonly type: 'quote';
  readonly text: string;
  readonly who: string;
};

/** `aspect` is height over width. */
export type SketchSegment = {
  readonly id: string;
  readonly type: 'sketch';
  readonly aspect: number;
  readonly strokes: readonly SketchStroke[];
};
export type PageOnlySegment =
  | HeadingSegment
  | DividerSegment
  | TableSegment
  | CalloutSegment
  | ToggleSegment
  | ColumnsSegment
  | QuoteSegment
  | SketchSegment;

export type Segment =
  TextSegment | RowSegment | LocationSegment | LinkSegment | PhotoSegment | PageOnlySegment;

/** The record of a kind of segment. `Extract` finds none for a checklist: three kinds share one record. */
export type SegmentOf<Kind extends SegmentKind, S extends Segment = Segment> = S extends Segment
  ? Kind extends S['type']
    ? S
    : never
  : never;

type ShareRole = 'owner' | 'edit' | 'view';

/** Present on a note or page while it is shared with other people. */
export type ShareInfo = {
  /** The item's id on the server. */
  readonly id: string;
  readonly mine: boolean;
  readonly role: ShareRole;
  readonly from?: string;
  readonly with: readonly string[];
  /** The last server version seen. */
  readonly version: number;
  /** The signature of the last document sent or received. */
  readonly sent: string;
  /** The last edits in that document. */
  readonly edits?: readonly string[];
  /** The accounts of those who deleted notes from the page, by note id, as in that document. */
  readonly removedBy?: Readonly<Record<string, string>>;
  /** The account the share is bound to. */
  readonly account?: string;
};

/** One note: a title and what stands under it. Texts are raw, with inline style markers. */
export type Block = {
  readonly id: string;
  /** The day the note belongs to; a page note keeps the day it was made on. */
  readonly dayKey: DayKey;
  readonly createdAt: Millis;
  /** How many minutes local time was ahead of UTC where the note was made. */
  readonly utcOffset?: number;
  readonly updatedAt: Millis;
  readonly title: string;
  readonly titlePlaceholder?: string;
  readonly segments: readonly Segment[];
  readonly saved: boolean;
  /** The page that holds the note; such a note is on no day list. */
  readonly pageId?: string;
  /** Marks a stub, left on a day in the place of a note that moved to this page. */
  readonly movedTo?: string;
  readonly pinned?: boolean;
  /** May name a schedule that no longer exists. */
  readonly scheduleId?: string;
  /** A saved note whose day or page was deleted: it is on no day list and no page. */
  readonly standalone?: boolean;
  /** The title that its last page had, when it is standalone because it left that. */
  readonly fromPage?: string;
  readonly shared?: ShareInfo;
};

export type PageColor = 'blue' | 'red' | 'green' | 'purple' | 'orange' | 'teal';

/** The day or days of a page. */
export type PageDate = {
  readonly start: DayKey;
  /** Never before `start`. */
  readonly end?: DayKey;
  readonly from?: string;
  /** Only together with `from`. */
  readonly to?: string;
  readonly showOnToday: boolean;
  readonly liveActivity: boolean;
  readonly remind: boolean;
  /** Written only when true. */
  readonly countdown?: boolean;
};

export type Page = {
  readonly id: string;
  readonly title: string;
  readonly subtitle: string;
  readonly createdAt: Millis;
  readonly updatedAt: Millis;
  readonly blockIds: readonly string[];
  readonly pinned?: boolean;
  readonly color?: PageColor;
  /** A finer colour choice whose nearest plain colour is `color`. */
  readonly shade?: string;
  readonly date?: PageDate;
  readonly titleHintOff?: boolean;
  readonly emoji?: string;
  readonly locked?: boolean;
  readonly tags?: readonly string[];
  /** The first of `folders`; the only folder of a page that has no `folders`. */
  readonly folder?: string;
  readonly folders?: readonly string[];
  readonly coverPhoto?: PhotoFile;
  readonly shared?: ShareInfo;
};

/** Ids, day keys and names come from outside too: read these maps with `own`. */
export type NoteData = {
  readonly blocks: Readonly<Record<string, Block>>;
  /** Each day's note ids, top first. A day without notes has no entry. */
  readonly days: Readonly<Record<DayKey, readonly string[]>>;
  readonly pages: Readonly<Record<string, Page>>;
};

/** A note's content without day, times or note ids: what templates hold. */
export type NoteTemplate = { readonly title: string; readonly segments: readonly Segment[] };

/** A page template. */
export type Preset = {
  readonly id: string;
  readonly name: string;
  readonly blocks: readonly NoteTemplate[];
};

/** A note starter: the title and the segments it brings. */
export type Starter = {
  readonly id: string;
  /** The text on its button. */
  readonly name: string;
  readonly title: string;
  readonly segments: readonly Segment[];
};

/** A repeating note. */
export type Schedule = {
  readonly id: string;
  readonly title: string;
  readonly segments: readonly Segment[];
  /** Weekday numbers, 0 for Sunday, ascending. */
  readonly days: readonly number[];
  readonly createdAt: Millis;
  /** Absent for the weekly rule. */
  readonly every?: 'week' | 'fortnight' | 'month' | 'year';
  /** Present for the rules other than weekly. */
  readonly start?: DayKey;
  readonly updatedAt?: Millis;
  readonly lockScreen?: boolean;
};

export type FolderLook = {
  readonly emoji?: string;
  readonly color?: PageColor;
  readonly shade?: string;
};
