import { isListSegment } from '@/model/kinds';
import { titleIsEmpty } from '@/model/notes/emptiness';
import { blocksForDay } from '@/model/notes/noteOperations';
import { dayBeforeReminderAt, formatPageDate } from '@/model/pages/pageDate';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import { perRecord } from '@/model/perRecord';
import type { Block, ListItem, Millis, NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor, parseDayKey } from '@/model/time/dayKey';
import { itemReminderAt } from './itemReminderAt';
import { namesTime } from './namesTime';

/** The first characters of every reminder's id. One item has one reminder. */
export const REMINDER_PREFIX = 'item:';

/** A reminder that the notes ask for. That of a page belongs to no note, and its three ids are empty. */
export type DesiredReminder = {
  readonly id: string;
  readonly blockId: string;
  readonly segId: string;
  readonly itemId: string;
  readonly at: Millis;
  readonly title: string;
  readonly body: string;
  /** Its page is locked: nobody but its owner may read these texts. */
  readonly locked?: boolean;
};

const MAX_REMINDERS = 50;
/** An item can name a later day than its note's, but hardly one so much later. */
const LOOK_BACK_MS: Millis = 691_200_000;

/** The earliest reminders to come. */
export const desiredReminders = (data: NoteData, now: Date): DesiredReminder[] =>
  remindersAfter(data, now, now.getTime() - LOOK_BACK_MS).slice(0, MAX_REMINDERS);

/** Nobody waits any longer for what rang so long ago, and to look through years of notes takes time. */
const RUNG_MS: Millis = 60 * 24 * 60 * 60_000;

/** The reminders of these ids that the notes still ask for, also those whose time has passed. */
export function remindersWithIds(
  data: NoteData,
  ids: ReadonlySet<string>,
  now: Date,
): DesiredReminder[] {
  const itemIds = new Set([...ids].map((id) => id.slice(REMINDER_PREFIX.length)));
  const isMeant = ({ segments }: Block) =>
    segments.some(
      (segment) => isListSegment(segment) && segment.items.some(({ id }) => itemIds.has(id)),
    );
  return remindersAfter(data, new Date(0), now.getTime() - RUNG_MS, isMeant).filter(({ id }) =>
    ids.has(id),
  );
}

function remindersAfter(
  data: NoteData,
  now: Date,
  since: Millis,
  isMeant: (block: Block) => boolean = () => true,
): DesiredReminder[] {
  const firstDay = dayKeyFor(since);
  const ofItems = Object.keys(data.days)
    .filter((dayKey) => dayKey >= firstDay && parseDayKey(dayKey).getTime() >= since)
    .flatMap((dayKey) =>
      blocksForDay(data, dayKey)
        .filter(isMeant)
        .flatMap((block) => remindersOf(block, parseDayKey(dayKey), now)),
    );
  const ofPages = Object.values(data.pages).flatMap((page) => dayBeforeReminder(page, now) ?? []);
  return [...ofItems, ...ofPages].sort((a, b) => a.at - b.at);
}

type TimedItem = { readonly segId: string; readonly item: ListItem };

const openTimedItems = perRecord((block: Block): readonly TimedItem[] =>
  block.segments
    .filter(isListSegment)
    .flatMap(({ id: segId, items }) => items.map((item) => ({ segId, item })))
    .filter(({ item }) => !item.done && namesTime(item)),
);

function remindersOf(block: Block, noteDay: Date, now: Date): DesiredReminder[] {
  return openTimedItems(block).flatMap(({ segId, item }) => {
    const at = itemReminderAt(block, segId, item.text, noteDay, now);
    if (!at) return [];
    return {
      id: REMINDER_PREFIX + item.id,
      blockId: block.id,
      segId,
      itemId: item.id,
      at: at.getTime(),
      title: visibleText(item.text).trim(),
      body: `${nameOf(block)} · still on your list`,
    };
  });
}

const nameOf = ({ title }: Block) =>
  titleIsEmpty(title) ? 'Vellumary' : visibleText(title.trim());

function dayBeforeReminder({ id, title, date, locked }: Page, now: Date): DesiredReminder | null {
  const at = date?.remind ? dayBeforeReminderAt(date) : null;
  if (!date || !at || at <= now) return null;
  return {
    id: `${REMINDER_PREFIX}page-${id}`,
    blockId: '',
    segId: '',
    itemId: '',
    at: at.getTime(),
    title: `Tomorrow: ${title || UNTITLED_PAGE}`,
    body: formatPageDate(date),
    ...(locked && { locked }),
  };
}
