import { isImportId } from '@/model/importId';
import { isListSegment } from '@/model/kinds';
import { recordsWhere } from '@/model/layeredMap';
import { timeOfId } from '@/model/newId';
import { isCopyId } from '@/model/notes/copyId';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, ListItem, Millis, NoteData } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { type ClockTime, clockPref, isLater, MORNING, timeOfDay } from '@/model/time/clockTime';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { DAY_NAME, isPastVerb } from '@/model/time/dayWords';
import { phoneDate } from '@/model/time/dottedTimes';
import { dayAbove, isBelowEvening, isBelowPast, listDay } from '@/model/time/listDay';
import { readWhen, type When } from '@/model/time/readWhen';
import { isBeforeSleep } from '@/model/time/usualHours';
import { namesTime } from './namesTime';

/** The time of an item's reminder, and its day. Neither depends on the time zone. */
type ItemTime = { readonly when: When; readonly day: DayKey };

/**
 * Reads when to remind of an item: on the day in its text or above its list, else on the day of its note. Null if the
 * text names no time, or one that is over.
 */
export function readItemTime(
  block: Block,
  segId: string,
  { id, text: raw, writtenOn }: ListItem,
): ItemTime | null {
  const text = visibleText(raw);
  const written = writtenOn ?? block.dayKey;
  const alone = readWhen(text, written);
  if (!alone.time || alone.isOver) return null;
  const above = readAbove(block, segId, written);
  const day = alone.day ?? above.day;
  if (!day) return null;
  const isEvening = above.isEvening && !alone.day;
  const when = isEvening ? readWhen(text, written, undefined, isEvening) : alone;
  // A repeating note's copy is created when the application is first opened: 'Pill at 8' may have rung by then.
  const cameWithCopy = isCopyId(block.id) && isImportId(id);
  const isOfToday = day === written && !cameWithCopy && !when.days.some((named) => named.isWeekday);
  const addedAt = addedOn(day, id) ?? block.createdAt;
  // 'Rang Jo 8:30' was in the morning.
  const isTold = isPastVerb(text.trim().split(' ', 1)[0] ?? '');
  const begun = isOfToday && !isTold && beganThatAfternoon(addedAt, day);
  const meant = begun ? readAfter(begun, when, text, written, isEvening) : when;

  const added = { ...block, createdAt: addedAt };
  // 'Ring the surgery 8am', noted in the evening. But below 'Today', it was this morning.
  const isOfNextMorning = !isTold && !above.namesDay && isOfNextDay(added, meant, text, day);
  const isTonight = isEvening || TONIGHT_RE.test(text);
  return isOfNextMorning || isOfNextNight(added, meant, text, day, isTonight)
    ? onDay(meant, addDays(day, 1))
    : { when: meant, day };
}

/**
 * Reads 'Call Jo at 8', typed at seven in the evening, as this evening. But 'District nurse at 11', noted at noon, was in
 * the morning: few plans are for eleven at night.
 */
function readAfter(
  begun: ClockTime,
  when: When,
  text: string,
  written: DayKey,
  isEvening: boolean,
): When {
  if (!when.time || !isLater(begun, when.time)) return when;
  const later = readWhen(text, written, begun, isEvening);
  return later.time?.hours === LAST_HOUR && !isBeforeSleep(text) ? when : later;
}

/** What the lines above a list say about its items. */
type Above = {
  /** The day of the list. Null if it tells of the past. */
  readonly day: DayKey | null;
  readonly namesDay: boolean;
  readonly isEvening: boolean;
};

/** Cached, because all items of the list ask for it. */
function readAbove(block: Block, segId: string, written: DayKey): Above {
  const lists = currentCache().above(block);
  const key = `${segId} ${written}`;
  const known = lists.get(key);
  if (known) return known;
  const above = {
    day: isBelowPast(block, segId, written) ? null : listDay(block, segId, written),
    namesDay: dayAbove(block, segId, written) !== null,
    isEvening: isBelowEvening(block, segId),
  };
  lists.set(key, above);
  return above;
}

/**
 * When an item was added to its list, if that was on this day. Users go on in the evening with a list that they began in
 * the morning.
 */
function addedOn(day: DayKey, itemId: string): Millis | undefined {
  const time = timeOfId(itemId);
  return time !== undefined && dayKeyFor(time) === day ? time : undefined;
}

const onDay = (when: When, day: DayKey): ItemTime => ({ when: { ...when, day }, day });

const LAST_HOUR = 23;
const NOON: ClockTime = { hours: 12, minutes: 0 };
const EVENING: ClockTime = { hours: 17, minutes: 0 };
const AT_MIDNIGHT_RE = /\b(?:at|before|by|due|till?|until)\s(?:12\s)?midnight\b/i;
/** 'Essay Friday midnight', 'Essay midnight on Friday', 'Midnight mass' */
const ENDS_AT_MIDNIGHT_RE = new RegExp(`\\bmidnight(?=\\W*$|\\s(?:mass|on|${DAY_NAME})\\b)`, 'i');
const TONIGHT_RE = /\btonight\b/i;
/** '01:30' and '1am', but not the length '0:45': it must wake nobody. */
const BEFORE_NOON_RE = /^0\d|a\.?m/i;

/**
 * Whether a time is in the night after its day: 'Taxi home 01:30', noted in the evening, or 'Fireworks at midnight'. The
 * film 'Midnight in Paris' isn't.
 */
function isOfNextNight(
  block: Block,
  when: When,
  text: string,
  day: DayKey,
  isTonight: boolean,
): boolean {
  const { id, createdAt } = block;
  const { time } = when;
  // 'Set the alarm 6:30' below 'Tonight' is for the next morning.
  if (!time || !isLater(isTonight ? NOON : MORNING, time)) return false;
  if (AT_MIDNIGHT_RE.test(text) || ENDS_AT_MIDNIGHT_RE.test(text)) return true;
  if (isCopyId(id)) return isTonight;
  // At ten past midnight, 'Pills tonight 00:30' is still to come on this day.
  if (dayKeyFor(createdAt) === day && isLater(time, timeOfDay(createdAt))) return false;
  return isTonight || isOfNextDay(block, when, text, day);
}

/** Whether a time before noon was written in the evening of this day, without naming a day. */
function isOfNextDay(
  { id, createdAt, scheduleId }: Block,
  { times: [first], day: named }: When,
  text: string,
  day: DayKey,
): boolean {
  // A note that repeats has a copy of its own on the next day.
  if (!first || named || scheduleId || isCopyId(id)) return false;
  const isEvening = dayKeyFor(createdAt) === day && !isLater(EVENING, timeOfDay(createdAt));
  return isEvening && BEFORE_NOON_RE.test(text.slice(first.start, first.end));
}

/** The time of day, or null if it was on another day or before noon. */
function beganThatAfternoon(addedAt: Millis, day: DayKey): ClockTime | null {
  const time = timeOfDay(addedAt);
  return time.hours >= 12 && dayKeyFor(addedAt) === day ? time : null;
}

type ItemInList = { readonly segId: string; readonly item: ListItem };

const itemsIn = ({ segments }: Block): readonly ItemInList[] =>
  segments
    .filter(isListSegment)
    .flatMap(({ id: segId, items }) => items.map((item) => ({ segId, item })));

/** The items without a tick. A list that was a checklist before keeps its ticks, but doesn't show them. */
const openItemsIn = ({ segments }: Block): readonly ItemInList[] =>
  segments.filter(isListSegment).flatMap(({ id: segId, type, items }) => {
    const open = type === 'checklist' ? items.filter(({ done }) => !done) : items;
    return open.map((item) => ({ segId, item }));
  });

/** Only notes on a day remind, not those on a page or only in the Saved list. */
export const mayRemind = ({ pageId, movedTo, standalone }: Block): boolean =>
  !(pageId || movedTo || standalone);

export const openTimedItems = perRecord((block: Block): readonly ItemInList[] =>
  mayRemind(block) ? openItemsIn(block).filter(({ item }) => namesTime(item)) : [],
);

type TimedItem = ItemInList & ItemTime;

/** Reads the times of the items that `findItems` finds in a note, and caches them. */
const cachedTimes = (findItems: (block: Block) => readonly ItemInList[]) =>
  perRecord((block: Block): readonly TimedItem[] =>
    findItems(block).flatMap(({ segId, item }) => {
      const time = readItemTime(block, segId, item);
      return time ? { segId, item, ...time } : [];
    }),
  );

const notesFrom = (day: DayKey) =>
  recordsWhere((block: Block) => itemTimesIn(block).some((time) => time.day >= day));

const newCache = () => ({
  // The phone's settings decide what "3:15" and "5/4" mean: when they change, the cache is made anew.
  clock: clockPref(),
  date: phoneDate(),
  openTimes: cachedTimes(openTimedItems),
  allTimes: cachedTimes(itemsIn),
  above: perRecord((_: Block) => new Map<string, Above>()),
  from: '',
  find: notesFrom(''),
});
let cache: ReturnType<typeof newCache> | undefined;

function currentCache() {
  if (cache?.clock !== clockPref() || cache.date !== phoneDate()) cache = newCache();
  return cache;
}

/** When to remind of the open items in a note. */
export const itemTimesIn = (block: Block): readonly TimedItem[] => currentCache().openTimes(block);

/** The times of all items in a note, also of ticked ones and of a note that doesn't remind. */
export const allItemTimesIn = (block: Block): readonly TimedItem[] =>
  currentCache().allTimes(block);

/** The notes, on any day, with reminders on this day or later. After an edit, only the edited note is read again. */
export function notesRemindingFrom(blocks: NoteData['blocks'], day: DayKey): readonly Block[] {
  const index = currentCache();
  if (index.from !== day) Object.assign(index, { from: day, find: notesFrom(day) });
  return index.find(blocks);
}
