import { isListSegment } from '@/model/kinds';
import { recordsWhere } from '@/model/layeredMap';
import { titleIsEmpty } from '@/model/notes/emptiness';
import { looseEndKey } from '@/model/notes/looseEndKey';
import { own } from '@/model/own';
import { dayBeforeReminderAt, formatPageDate } from '@/model/pages/pageDate';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, Millis, NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { compareDayKeys, dayKeyFor } from '@/model/time/dayKey';
import { beginningOf } from '@/model/time/readWhen';
import { itemTimesIn, notesRemindingFrom, openTimedItems, readItemTime } from './itemTimes';

/** The first characters of every reminder's id. One item has one reminder. */
export const REMINDER_PREFIX = 'item:';

/** A reminder to schedule. For a page's reminder, the ids of note, segment and item are empty. */
export type DesiredReminder = {
  readonly id: string;
  readonly blockId: string;
  readonly segId: string;
  readonly itemId: string;
  readonly at: Millis;
  readonly title: string;
  readonly body: string;
  /** The page is locked, so only its owner may read these texts. */
  readonly locked?: boolean;
};

const MAX_REMINDERS = 50;

/**
 * The earliest reminders to come. `handled` are the keys of the items that were carried on or let go. `coming` are the
 * copies that repeating notes will get on the next days. Their reminders only take the places that others leave.
 */
export function desiredReminders(
  data: NoteData,
  now: Date,
  handled: readonly string[] = [],
  coming: readonly Block[] = [],
): readonly DesiredReminder[] {
  const open = (reminders: readonly DesiredReminder[]) =>
    withoutHandled(reminders, handled)
      .filter((reminder) => !isLeftToCopy(data, coming, reminder))
      .slice(0, MAX_REMINDERS);
  const written = open(remindersIn(data, notesRemindingFrom(data.blocks, dayKeyFor(now)), now));
  const ofCopies = open(coming.flatMap((block) => remindersOf(block, now)).sort(byTime));
  if (ofCopies.length === 0) return written;
  return [...written, ...ofCopies.slice(0, MAX_REMINDERS - written.length)].sort(byTime);
}

const byTime = (a: DesiredReminder, b: DesiredReminder) => a.at - b.at;

const findRepeating = recordsWhere((block: Block) => block.scheduleId !== undefined);

/**
 * Whether a later copy of a repeating note has the same item for the same time, ticked or not. Otherwise 'Bins Monday
 * 7am', in a note for every day, would ring once for each day of the week.
 */
function isLeftToCopy(
  { blocks }: NoteData,
  coming: readonly Block[],
  { blockId, at, title }: DesiredReminder,
): boolean {
  const block = own(blocks, blockId) ?? coming.find(({ id }) => id === blockId);
  const { scheduleId, dayKey = '' } = block ?? {};
  if (!scheduleId) return false;
  const day = dayKeyFor(at);
  return [...findRepeating(blocks), ...coming]
    .filter((copy) => copy.scheduleId === scheduleId && copy.dayKey > dayKey && copy.dayKey <= day)
    .some((copy) =>
      copy.segments.filter(isListSegment).some(({ id, items }) =>
        items.some((item) => {
          if (visibleText(item.text).trim() !== title) return false;
          const time = readItemTime(copy, id, item, copy.dayKey);
          return time !== null && beginningOf(time.when, time.day)?.getTime() === at;
        }),
      ),
    );
}

export function withoutHandled(
  reminders: readonly DesiredReminder[],
  handled: readonly string[],
): readonly DesiredReminder[] {
  const keys = new Set(handled);
  return reminders.filter(({ blockId, itemId }) => !keys.has(looseEndKey(blockId, itemId)));
}

const findTimed = recordsWhere((block: Block) => openTimedItems(block).length > 0);

/** The reminders of these ids that the notes still ask for, also those whose time has passed. */
export function remindersWithIds(
  data: NoteData,
  ids: ReadonlySet<string>,
  coming: readonly Block[] = [],
): DesiredReminder[] {
  if (ids.size === 0) return [];
  const itemIds = new Set([...ids].map((id) => id.slice(REMINDER_PREFIX.length)));
  const blocks = [...findTimed(data.blocks), ...coming].filter((block) =>
    openTimedItems(block).some(({ item }) => itemIds.has(item.id)),
  );
  return remindersIn(data, blocks, new Date(0)).filter(({ id }) => ids.has(id));
}

function remindersIn(data: NoteData, blocks: readonly Block[], after: Date): DesiredReminder[] {
  const ofItems = blocks.flatMap((block) => remindersOf(block, after));
  const ofPages = Object.values(data.pages).flatMap((page) => dayBeforeReminder(page, after) ?? []);
  return [...ofItems.sort(inOrderOf(data)), ...ofPages].sort(byTime);
}

/** By time, and at the same time in the order of the notes on their day. */
const inOrderOf =
  ({ blocks, days }: NoteData) =>
  (a: DesiredReminder, b: DesiredReminder): number => {
    if (a.at !== b.at || a.blockId === b.blockId) return a.at - b.at;
    const dayOfA = own(blocks, a.blockId)?.dayKey ?? '';
    const dayOfB = own(blocks, b.blockId)?.dayKey ?? '';
    if (dayOfA !== dayOfB) return compareDayKeys(dayOfA, dayOfB);
    const ids = own(days, dayOfA) ?? [];
    return ids.indexOf(a.blockId) - ids.indexOf(b.blockId);
  };

function remindersOf(block: Block, now: Date): DesiredReminder[] {
  const today = dayKeyFor(now);
  return itemTimesIn(block).flatMap(({ when, day, segId, item }) => {
    const at = day >= today ? beginningOf(when, day) : null;
    if (!at || at <= now) return [];
    return {
      id: REMINDER_PREFIX + item.id,
      blockId: block.id,
      segId,
      itemId: item.id,
      at: at.getTime(),
      title: visibleText(item.text).trim(),
      body: `${noteTitle(block)} · still on your list`,
    };
  });
}

const noteTitle = ({ title }: Block) =>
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
    body: formatPageDate(date, dayKeyFor(at)),
    ...(locked && { locked }),
  };
}
