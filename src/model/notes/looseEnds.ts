import { importId } from '@/model/importId';
import { isListSegment } from '@/model/kinds';
import { groupBy } from '@/model/lists';
import { itemTimesIn } from '@/model/notices/itemTimes';
import { withHalfDays } from '@/model/notices/withHalfDays';
import { own } from '@/model/own';
import { perRecord } from '@/model/perRecord';
import type {
  Block,
  DayKey,
  ListItem,
  ListSegment,
  Millis,
  NoteData,
  Segment,
} from '@/model/records';
import { stableList } from '@/model/stableList';
import { addDays } from '@/model/time/dayKey';
import { looseEndKey } from './looseEndKey';
import { makeBlock, makeListSegment } from './makeBlock';
import { standsOnToday } from './noteLists';
import { blocksForDay, insertBlock, updateBlock } from './noteOperations';
import { titleOnItsDay } from './titleOnItsDay';
import { blockAllDone } from './writtenItems';
import { dayToCarry, madeFrom, saysToday } from './writtenOn';

/** How many days back an unticked item is still offered. */
export const LOOSE_END_DAYS = 7;
/** How many items that were carried on or let go are remembered. */
export const HANDLED_MAX = 300;

/** A checklist item left unticked on one of the days just past. */
export type LooseEnd = {
  readonly key: string;
  readonly blockId: string;
  readonly itemId: string;
  readonly segId: string;
  readonly text: string;
  readonly dayKey: DayKey;
  readonly title: string;
};

export type DayStatus = 'open' | 'done' | 'notes';

/** The days before this one, the latest first. */
export const daysBefore = (dayKey: DayKey, count: number): DayKey[] =>
  Array.from({ length: count }, (_, index) => addDays(dayKey, -1 - index));

/** Cached for each note: the same entries come back until the note is changed. */
const openItems = perRecord((block: Block): readonly LooseEnd[] =>
  block.segments.flatMap((segment) => {
    if (segment.type !== 'checklist') return [];
    const open = segment.items.filter((item) => !item.done && item.text.trim() !== '');
    return open.map((item) => ({
      key: looseEndKey(block.id, item.id),
      blockId: block.id,
      itemId: item.id,
      segId: segment.id,
      text: item.text.trim(),
      dayKey: block.dayKey,
      title: block.title.trim(),
    }));
  }),
);

/**
 * The notes of a past day whose open items count as left behind. Notes that Today still shows, such as pinned ones,
 * don't.
 */
const countedNotes = (data: NoteData, dayKey: DayKey) =>
  blocksForDay(data, dayKey).filter(
    (block) => !standsOnToday(block) && !block.pageId && !block.movedTo,
  );

const openBefore = (data: NoteData, today: DayKey, days: number) =>
  daysBefore(today, days)
    .flatMap((dayKey) => countedNotes(data, dayKey))
    .flatMap(openItems);

/** The items still open from the days before today, the latest day first. */
export const looseEnds = stableList(
  (
    data: NoteData,
    today: DayKey,
    handled: readonly string[],
    days: number = LOOSE_END_DAYS,
    limit: number = 30,
  ) => {
    const handledKeys = new Set(handled);
    return openBefore(data, today, days)
      .filter((looseEnd) => !handledKeys.has(looseEnd.key))
      .slice(0, limit);
  },
);

/** One id for each source note and day, so that more items from the same note join the first. */
export const looseEndsId = (blockId: string, dayKey: DayKey) =>
  `${blockId.slice(0, 50)}-on${dayKey.replaceAll('-', '')}`;

export const isLooseEndsId = (id: string): boolean => /-on\d{8}$/.test(id);

/**
 * Leaves out what today's copy of a repeating note also lists. Of an item missed on several days, only the latest stays.
 * Otherwise each 'Pill at 8' would remind, and stand on Today as one more pill to take.
 */
export function notOnTodayYet(
  data: NoteData,
  chosen: readonly LooseEnd[],
  today: DayKey,
): readonly LooseEnd[] {
  const keyOf = (scheduleId: string | undefined, text: string) => `${scheduleId} ${text.trim()}`;
  const listed = new Set(
    blocksForDay(data, today).flatMap(({ scheduleId, segments }) =>
      segments
        .filter(isListSegment)
        .flatMap(({ items }) => items.map(({ text }) => keyOf(scheduleId, text))),
    ),
  );
  return chosen.filter(({ blockId, text }) => {
    const scheduleId = own(data.blocks, blockId)?.scheduleId;
    if (!scheduleId) return true;
    const key = keyOf(scheduleId, text);
    const isNew = !listed.has(key);
    listed.add(key);
    return isNew;
  });
}

/**
 * Adds the items to today, without those that `notOnTodayYet` leaves out. Each note that they come from gets one
 * checklist at the top, or its checklist from earlier today gets more items. `blockId` is the first of these notes, or
 * empty if there are no items.
 */
export function addLooseEnds(
  data: NoteData,
  chosen: readonly LooseEnd[],
  today: DayKey,
  now: Millis,
): { readonly data: NoteData; readonly blockId: string } {
  let result = data;
  let blockId = '';
  let made = 0;
  const bySource = groupBy(notOnTodayYet(data, chosen, today), (looseEnd) => looseEnd.blockId);
  for (const [sourceId, group] of bySource) {
    const found = own(data.blocks, sourceId);
    const source = found && withHalfDays(found);
    const title = titleOnItsDay(group[0]?.title ?? '');
    const checklist = carried(group, source && { ...source, title }, today);
    const id = looseEndsId(sourceId, today);
    const earlier = own(result.blocks, id);
    const grown = earlier && withMoreItems(earlier, withDerivedIds(checklist, id, group), today);
    if (grown) {
      result = updateBlock(result, id, () => grown, now);
      blockId ||= id;
      continue;
    }
    const note = makeBlock('checklist', today, now);
    const block: Block = {
      ...note,
      // The user may have moved the earlier note or changed its kind. Then add a new one.
      ...(!earlier && { id }),
      title: title || 'Still to do',
      segments: [earlier ? checklist : withDerivedIds(checklist, id, group)],
    };
    result = insertBlock(result, block, made);
    made++;
    blockId ||= block.id;
  }
  return { data: result, blockId };
}

/**
 * New items with the same texts. Each keeps the day it was written on, from which its "tomorrow" counts, and on which
 * 'Gym at 8' was in the morning. Only "today" and "tonight" are now those of the new list.
 */
function carried(
  group: readonly LooseEnd[],
  source: Block | undefined,
  today: DayKey,
): ListSegment {
  const found = group.map(({ itemId }) => source && findItem(source, itemId));
  const list = makeListSegment(
    'checklist',
    // The note's own text may be clearer by now: 'Gym at 8pm' for 'Gym at 8'.
    group.map(({ text }, index) => found[index]?.text.trim() ?? text),
  );
  const items = list.items.map((item, index) => {
    const segId = group[index]?.segId;
    const written = found[index];
    if (!source || !written || !segId) return item;
    const day = dayToCarry(source, segId, written) ?? source.dayKey;
    return saysToday(item.text, day, today) ? item : madeFrom(day, item);
  });
  return { ...list, items };
}

const derivedId = (noteId: string, itemId: string | undefined) => importId(`${noteId} ${itemId}`);

/** The id of the item that `addLooseEnds` makes of this one. */
export const carriedItemId = ({ blockId, itemId }: LooseEnd, today: DayKey): string =>
  derivedId(looseEndsId(blockId, today), itemId);

/** Derives all ids from those of the source: two devices can both bring an item to today before they sync. */
const withDerivedIds = (
  list: ListSegment,
  noteId: string,
  group: readonly LooseEnd[],
): ListSegment => ({
  ...list,
  id: importId(noteId),
  items: list.items.map((item, index) => ({
    ...item,
    id: derivedId(noteId, group[index]?.itemId),
  })),
});

const findItem = ({ segments }: Block, itemId: string | undefined): ListItem | undefined =>
  segments
    .filter(isListSegment)
    .flatMap(({ items }) => items)
    .find(({ id }) => id === itemId);

/** Adds the items to the note's checklist. Null if the note is no longer a checklist on today. */
function withMoreItems(block: Block, added: ListSegment, today: DayKey): Block | null {
  const [first, ...others] = block.segments;
  const isOnToday = block.dayKey === today && !block.pageId && !block.standalone;
  if (!isOnToday || first?.type !== 'checklist') return null;
  const written = first.items.filter((item) => item.text.trim() !== '');
  const isNew = ({ id }: ListItem) => written.every((item) => item.id !== id);
  const checklist: Segment = { ...first, items: [...written, ...added.items.filter(isNew)] };
  return { ...block, segments: [checklist, ...others] };
}

/** Whether a handled item would remind the user again once its key is forgotten. */
function wouldRemind({ blocks }: NoteData, key: string, today: DayKey): boolean {
  const [blockId = '', itemId] = key.split(':');
  const block = own(blocks, blockId);
  if (!block) return false;
  return itemTimesIn(block).some(({ item, day }) => item.id === itemId && day >= today);
}

/** Forgets the keys of items that are no longer open, or too long ago to be offered or to remind. */
export function pruneHandled(
  handled: readonly string[],
  data: NoteData,
  today: DayKey,
): readonly string[] {
  const open = new Set(openBefore(data, today, LOOSE_END_DAYS).map(({ key }) => key));
  const kept = handled
    .filter((key) => open.has(key) || wouldRemind(data, key, today))
    .slice(-HANDLED_MAX);
  return kept.length === handled.length ? handled : kept;
}

/** What the calendar marks a day with. */
export function dayStatus(data: NoteData, dayKey: DayKey): DayStatus {
  const notes = countedNotes(data, dayKey);
  if (notes.some((block) => openItems(block).length > 0)) return 'open';
  return notes.some(blockAllDone) ? 'done' : 'notes';
}
