import { newId } from '@/model/newId';
import { withNewIds } from '@/model/notes/reuse';
import { own } from '@/model/own';
import type {
  Block,
  DayKey,
  Millis,
  NoteData,
  Page,
  PageDate,
  Segment,
  TimelineRow,
} from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { findTimes } from '@/model/time/foundTimes';
import { createdNow } from '@/model/time/utcOffset';
import { followDate } from './dayRows';
import { pageDays } from './pageDate';
import { addPage, insertPageBlocks, pageBlocks, UNTITLED_PAGE } from './pages';

export type DuplicateOptions = {
  readonly title: string;
  readonly start: DayKey;
  /** Whether the times of the date and of its timelines stay. */
  readonly keepTimes: boolean;
  readonly resetChecklists: boolean;
};

/** What an earlier copy, or its length, added to the title: "(copy)", "(3 days)" */
const COPY_NOTE_RE = /\((?:copy|\d+ \w+)\)$/i;

/** suggestTitle('Weekend away (3 days)') // 'Weekend away (copy)' */
export const suggestTitle = (title: string): string =>
  `${title.trim().replace(COPY_NOTE_RE, '').trimEnd() || UNTITLED_PAGE} (copy)`;

/** Copies the whole page onto other days. Null when there is no such page. */
export function duplicateForDate(
  data: NoteData,
  pageId: string,
  options: DuplicateOptions,
  createdAt: Millis,
): { readonly data: NoteData; readonly pageId: string } | null {
  const source = own(data.pages, pageId);
  if (!source) return null;
  const { shared: _shared, ...fields } = source;
  const date = dateFrom(source.date, options);
  const page: Page = {
    ...fields,
    id: newId(),
    title: options.title,
    createdAt,
    updatedAt: createdAt,
    blockIds: [],
    pinned: false,
    date,
  };
  const blocks = pageBlocks(data, pageId)
    .filter((block) => !block.movedTo)
    .map(
      ({ shared: _sharedNote, ...block }): Block => ({
        ...block,
        id: newId(),
        ...createdNow(createdAt),
        updatedAt: createdAt,
        saved: false,
        segments: block.segments.map((segment) => copySegment(segment, options)),
      }),
    );
  const copied = insertPageBlocks(addPage(data, page), page.id, blocks, undefined, createdAt);
  return {
    data: source.date ? followDate(copied, page.id, source.date, date, createdAt) : copied,
    pageId: page.id,
  };
}

/** The date of the copy: as many days as before, from the new start on. */
function dateFrom(date: PageDate | undefined, { start, keepTimes }: DuplicateOptions): PageDate {
  if (!date) return { start, showOnToday: true, liveActivity: true, remind: false };
  const { end: _end, from, to, ...switches } = date;
  const daysAfterStart = pageDays(date).length - 1;
  return {
    ...switches,
    start,
    ...(daysAfterStart > 0 && { end: addDays(start, daysAfterStart) }),
    ...(keepTimes && from && { from }),
    ...(keepTimes && to && { to }),
  };
}

function copySegment(segment: Segment, { keepTimes, resetChecklists }: DuplicateOptions): Segment {
  const copy = withNewIds(segment);
  if (copy.type === 'checklist' && resetChecklists) {
    return { ...copy, items: copy.items.map((item) => ({ ...item, done: false })) };
  }
  if (copy.type === 'timeline' && !keepTimes) {
    return { ...copy, items: copy.items.map(withoutTime) };
  }
  // What was logged belongs to the days it was logged on.
  return copy.type === 'log'
    ? { ...copy, items: copy.items.map((row) => ({ ...row, time: '' })) }
    : copy;
}

/** A day or a name, such as "Set-up", is no time. */
const withoutTime = (row: TimelineRow): TimelineRow =>
  /\p{L}/u.test(row.label) && findTimes(row.label).length === 0 ? row : { ...row, label: '' };
