import { recordsWhere } from '@/model/layeredMap';
import { titleIsEmpty } from '@/model/notes/emptiness';
import { looseEndKey } from '@/model/notes/looseEndKey';
import { textOnItsDay } from '@/model/notes/titleOnItsDay';
import { own } from '@/model/own';
import { dayBeforeReminderAt, formatPageDate } from '@/model/pages/pageDate';
import { UNTITLED_PAGE } from '@/model/pages/pages';
import type { Block, DayKey, Millis, NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { compareDayKeys, dayKeyFor } from '@/model/time/dayKey';
import { beginningOf } from '@/model/time/readWhen';
import { allItemTimesIn, itemTimesIn, notesRemindingFrom, openTimedItems } from './itemTimes';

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
  /** Present if the note repeats. */
  readonly scheduleId?: string;
};

const MAX_REMINDERS = 50;

/**
 * The earliest reminders to come. `handled` are the keys of the items that were carried on or let go. `coming` are the
 * copies that repeating notes will get. `MAX_REMINDERS` applies to them and to the other notes separately: fifty
 * appointments in May must not silence tomorrow's alarm, nor the other way round.
 */
export function desiredReminders(
  data: NoteData,
  now: Date,
  handled: readonly string[] = [],
  coming: readonly Block[] = [],
): readonly DesiredReminder[] {
  const written = remindersIn(data, notesRemindingFrom(data.blocks, dayKeyFor(now)), now);
  const ofCopies = coming.flatMap((block) => remindersOf(block, now)).sort(byTime);
  const unhandled = withoutHandled([...written, ...ofCopies], handled);
  const open = new Set(ofLatestCopies(data, coming, unhandled));
  const earliest = (reminders: readonly DesiredReminder[]) =>
    withoutTwins(reminders.filter((reminder) => open.has(reminder))).slice(0, MAX_REMINDERS);
  return [...earliest(written), ...earliest(ofCopies)].sort(byTime);
}

const byTime = (a: DesiredReminder, b: DesiredReminder) => a.at - b.at;

/**
 * Leaves out reminders that would say the same at the same time as that of another note. 'Cat 8pm', carried on from
 * three days to a day with its own copy, would ring four times.
 */
function withoutTwins(reminders: readonly DesiredReminder[]): readonly DesiredReminder[] {
  const saidBy = new Map<string, string>();
  return reminders.filter(({ at, title, body, blockId }) => {
    const words = `${at} ${title}\n${body}`;
    const first = saidBy.get(words) ?? blockId;
    saidBy.set(words, first);
    return first === blockId;
  });
}

const findRepeating = recordsWhere((block: Block) => block.scheduleId !== undefined);

/**
 * Leaves out a reminder if a later copy of its repeating note has the same item for the same time, ticked or not.
 * Otherwise 'Bins Monday 7am', in a note for every day, would ring once for each day of the week.
 */
function ofLatestCopies(
  { blocks }: NoteData,
  coming: readonly Block[],
  reminders: readonly DesiredReminder[],
): readonly DesiredReminder[] {
  const repeating = reminders.filter(({ scheduleId }) => scheduleId !== undefined);
  if (repeating.length === 0) return reminders;

  const comingById = new Map(coming.map((copy) => [copy.id, copy]));
  const noteDay = ({ blockId }: DesiredReminder) =>
    (own(blocks, blockId) ?? comingById.get(blockId))?.dayKey ?? '';
  const [firstDay = ''] = repeating.map(noteDay).sort();
  const copies = [...findRepeating(blocks), ...coming].filter(({ dayKey }) => dayKey >= firstDay);
  const lastDays = findLastDays(copies);
  return reminders.filter((reminder) => {
    const { scheduleId, title, at } = reminder;
    return (lastDays.get(itemKey(scheduleId, title, at)) ?? '') <= noteDay(reminder);
  });
}

const itemKey = (scheduleId: string | undefined, title: string, at: Millis | undefined) =>
  `${scheduleId} ${at} ${title}`;

/** The day of the last copy with each item and time. */
function findLastDays(copies: readonly Block[]): ReadonlyMap<string, DayKey> {
  const days = new Map<string, DayKey>();
  for (const copy of copies) {
    for (const { item, when, day } of allItemTimesIn(copy)) {
      const at = beginningOf(when, day)?.getTime();
      const key = itemKey(copy.scheduleId, visibleText(item.text).trim(), at);
      if (copy.dayKey > (days.get(key) ?? '')) days.set(key, copy.dayKey);
    }
  }
  return days;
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
    const text = visibleText(item.text).trim();
    const isLater = dayKeyFor(at) > (item.writtenOn ?? block.dayKey);
    return {
      id: REMINDER_PREFIX + item.id,
      blockId: block.id,
      segId,
      itemId: item.id,
      at: at.getTime(),
      title: isLater ? textOnItsDay(text) : text,
      body: `${noteTitle(block)} · still on your list`,
      ...(block.scheduleId && { scheduleId: block.scheduleId }),
    };
  });
}

/** The note's title, but not one such as "Tomorrow", which is wrong on the day itself. */
const noteTitle = ({ title }: Block) =>
  titleIsEmpty(title) || /^(?:today|tomorrow|tonight)$/i.test(title.trim())
    ? 'Vellumary'
    : visibleText(title.trim());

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
