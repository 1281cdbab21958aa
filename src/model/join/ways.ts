import { own } from '@/model/own';
import type { Block, ColumnSide, ListItem, Page, Segment } from '@/model/records';

/**
 * How two versions of something become one when neither side knew of the other's change:
 *
 * - `later`: the later change counts.
 * - `text`: what each changed, sentence by sentence. Of one that both rewrote, both versions stay.
 * - `words`: both versions stay, in a row of their own.
 * - `whole`: both versions stay as they are, in a segment of their own.
 * - `line`: there is room for one, so both stay in it: "Rome / Summer".
 * - `cells`: such lines, one beside the other.
 * - `tick`: a tick or a lock counts for more than none.
 * - `count`: what each counted adds up.
 * - `all`: what either added, without what either took away.
 * - `tags`: the same, and each has a mark of its own.
 * - `order`: ids of which nothing counts but the order.
 * - `time`: the later one. It says nothing by itself.
 * - `with …`: says one thing together with another member. Two sides must never mix theirs.
 *
 * Of anything with members, and of lists of such things, each member goes its own way.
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
  | `with ${string}`
  | Ways;
export type Ways = { readonly [member: string]: Way };

/** A way for each member, so that nobody forgets one. */
type WaysOf<T> = { readonly [Member in Exclude<keyof T, 'id' | 'type'>]-?: WayOf<T[Member]> };
type WayOf<V> =
  NonNullable<V> extends readonly (infer Entry extends { readonly id: string })[]
    ? WaysOf<Entry>
    : NonNullable<V> extends ColumnSide
      ? WaysOf<ColumnSide>
      : Exclude<Way, Ways>;

const smartFormatOptOut = 'later';
const LIST = {
  items: { text: 'words', done: 'tick', writtenOn: 'later' } satisfies WaysOf<ListItem>,
  smartFormatOptOut,
} as const;
const SIDE = { title: 'line', items: { text: 'words' } } as const;

const SEGMENTS: { readonly [Kind in Segment['type']]: WaysOf<Extract<Segment, { type: Kind }>> } = {
  text: { text: 'text', smartFormatOptOut },
  checklist: LIST,
  bullets: LIST,
  numbered: LIST,
  timeline: { items: { label: 'later', text: 'words' }, smartFormatOptOut },
  log: { items: { time: 'later', text: 'words' }, smartFormatOptOut },
  // Another row would count twice.
  tally: { items: { text: 'line', count: 'count' }, smartFormatOptOut },
  sum: { items: { text: 'line', amount: 'line' }, split: 'later', smartFormatOptOut },
  location: {
    ...{ address: 'whole', name: 'with address' },
    ...{ latitude: 'with address', longitude: 'with address' },
  },
  link: { url: 'whole', image: 'with url', title: 'with url' },
  photo: {
    ...{ file: 'later', width: 'with file', height: 'with file' },
    ...{ caption: 'line', asks: 'all' },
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
  ...{ title: 'line', titlePlaceholder: 'later', segments: SEGMENTS },
  ...{ createdAt: 'later', updatedAt: 'time', saved: 'later', pinned: 'later' },
  ...{ dayKey: 'later', pageId: 'with dayKey', standalone: 'with dayKey' },
  ...{ fromPage: 'with dayKey', movedTo: 'with dayKey' },
  ...{ scheduleId: 'later', shared: 'later' },
};

export const PAGE: WaysOf<Page> = {
  ...{ title: 'line', subtitle: 'line', titleHintOff: 'later', emoji: 'later' },
  ...{ createdAt: 'later', updatedAt: 'time', blockIds: 'order' },
  ...{ color: 'later', shade: 'with color', coverPhoto: 'later', date: 'later' },
  ...{ folder: 'later', folders: 'with folder', tags: 'tags' },
  ...{ pinned: 'later', locked: 'tick', shared: 'later' },
};

/** A row has four at most, and they can only be told apart by their places. */
export const CELLS: Ways = { 0: 'line', 1: 'line', 2: 'line', 3: 'line' };

export const waysOf = (record: Block | Page): Ways => ('segments' in record ? NOTE : PAGE);

/** Of what a later version of the application adds, the later change counts. */
export const wayOf = (ways: Ways, member: string): Way => own(ways, member) ?? 'later';

/** Segments go by their kind. */
export const waysIn = (ways: Ways, entry: unknown): Ways => {
  const { type } = Object(entry) as { type?: string };
  return type === undefined ? ways : ((own(ways, type) ?? {}) as Ways);
};

/** What people write. Their words stay, whoever changed them last. */
export const isWritten = (way: Way): boolean =>
  way === 'text' || way === 'words' || way === 'line' || way === 'whole';

/** The member whose mark this one shares. */
export function markedAs(ways: Ways, member: string): string {
  const way = wayOf(ways, member);
  return typeof way === 'string' && way.startsWith('with ') ? way.slice(5) : member;
}
