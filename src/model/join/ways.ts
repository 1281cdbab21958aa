import { own } from '@/model/own';
import type { Block, ColumnSide, ListItem, Page, SegmentKind, SegmentOf } from '@/model/records';

/**
 * How two concurrent changes of one value are merged. "Later" is decided by the time of the edit, not of the sync.
 *
 * - `later`: the later change wins.
 * - `text`: merged sentence by sentence. Of a sentence that both sides rewrote, both versions stay.
 * - `words`: both versions stay, the earlier one in a new row or segment.
 * - `whole`: like `words`, but never merged into one text: half an address leads nowhere.
 * - `line`: both versions stay in one line, "Rome / Summer". Between one's own devices the later one wins.
 * - `cells`: a list of such lines, merged by position.
 * - `tick`: ticked wins over not ticked.
 * - `count`: adds up what each side counted. Between one's own devices the later count wins.
 * - `all`: the union of what both sides have, without what one of them removed.
 * - `tags`: the same, with a timestamp for each entry.
 * - `order`: a list of ids in which only the order counts.
 * - `time`: the greater one. A record that differs only here counts as unchanged.
 * - `along`: like `later`, but the application adds it to what the user wrote. So it gives way to any other change, and
 *   doesn't bring back a row that was removed on the other side.
 * - `with …`: always comes from the same side as the member named here, such as a latitude with its address.
 *
 * A record lists the way of each member. So does a list of records, for the members of its entries.
 */
export type Way =
  | 'later'
  | 'text'
  | 'words'
  | 'whole'
  | 'line'
  | 'cells'
  | 'tick'
  | 'count'
  | 'all'
  | 'tags'
  | 'order'
  | 'time'
  | 'along'
  | `with ${string}`
  | Ways;
export type Ways = { readonly [member: string]: Way };

/** Requires a way for each member: a new member of a record doesn't type-check until it is listed below. */
type WaysOf<T> = { readonly [Member in Exclude<keyof T, 'id' | 'type'>]-?: WayOf<T[Member]> };
type WayOf<V> =
  NonNullable<V> extends readonly (infer Entry extends { readonly id: string })[]
    ? WaysOf<Entry>
    : NonNullable<V> extends ColumnSide
      ? WaysOf<ColumnSide>
      : Exclude<Way, Ways>;

const smartFormatOptOut = 'later';
const LIST = {
  items: {
    text: 'words',
    done: 'tick',
    writtenOn: 'later',
    utcOffset: 'along',
  } satisfies WaysOf<ListItem>,
  smartFormatOptOut,
} as const;
const SIDE = { title: 'line', items: { text: 'words' } } as const;

const SEGMENTS: { readonly [Kind in SegmentKind]: WaysOf<SegmentOf<Kind>> } = {
  text: { text: 'text', writtenOn: 'later', smartFormatOptOut },
  checklist: LIST,
  bullets: LIST,
  numbered: LIST,
  timeline: { items: { label: 'later', text: 'words' }, smartFormatOptOut },
  log: { items: { time: 'later', text: 'words' }, smartFormatOptOut },
  // Both names stay in one row: a second row would be counted, too.
  tally: { items: { text: 'line', count: 'count' }, smartFormatOptOut },
  sum: { items: { text: 'line', amount: 'line' }, split: 'later', smartFormatOptOut },
  location: {
    address: 'whole',
    name: 'with address',
    latitude: 'with address',
    longitude: 'with address',
  },
  link: { url: 'whole', image: 'with url', title: 'with url' },
  photo: {
    file: 'later',
    width: 'with file',
    height: 'with file',
    caption: 'line',
    asks: 'all',
  },
  heading: { level: 'later', text: 'words' },
  divider: {},
  table: { items: { cells: 'cells' } },
  callout: { text: 'words' },
  toggle: { title: 'line', text: 'words' },
  columns: { left: SIDE, right: SIDE },
  quote: { text: 'words', who: 'line' },
  sketch: { aspect: 'later', strokes: 'all' },
};

export const NOTE: WaysOf<Block> = {
  title: 'line',
  titlePlaceholder: 'later',
  segments: SEGMENTS,
  createdAt: 'later',
  utcOffset: 'with createdAt',
  updatedAt: 'time',
  saved: 'later',
  pinned: 'later',
  dayKey: 'later',
  pageId: 'with dayKey',
  standalone: 'with dayKey',
  fromPage: 'with dayKey',
  movedTo: 'with dayKey',
  scheduleId: 'later',
  shared: 'later',
};

export const PAGE: WaysOf<Page> = {
  title: 'line',
  subtitle: 'line',
  titleHintOff: 'later',
  emoji: 'later',
  createdAt: 'later',
  updatedAt: 'time',
  blockIds: 'order',
  color: 'later',
  shade: 'with color',
  coverPhoto: 'later',
  date: 'later',
  folder: 'later',
  folders: 'with folder',
  tags: 'tags',
  pinned: 'later',
  locked: 'later',
  shared: 'later',
};

/** A table row has at most four cells. They have no ids, so they merge by position. */
export const CELLS: Ways = { 0: 'line', 1: 'line', 2: 'line', 3: 'line' };

export const waysOf = (record: Block | Page): Ways => ('segments' in record ? NOTE : PAGE);

/** Members that a later version of the application has added merge as `later`. */
export const wayOf = (ways: Ways, member: string): Way => own(ways, member) ?? 'later';

/** For segments the ways of their type. */
export const waysIn = (ways: Ways, entry: unknown): Ways => {
  const { type } = Object(entry) as { type?: string };
  return type === undefined ? ways : ((own(ways, type) ?? {}) as Ways);
};

/** Whether the value is text that a user wrote: neither version of it may be lost. */
export const isWritten = (way: Way): boolean =>
  way === 'text' || way === 'words' || way === 'line' || way === 'whole';

/** The member whose timestamp this one shares: itself, or for `with …` the one named there. */
export function markedAs(ways: Ways, member: string): string {
  const way = wayOf(ways, member);
  return typeof way === 'string' && way.startsWith('with ') ? way.slice('with '.length) : member;
}
