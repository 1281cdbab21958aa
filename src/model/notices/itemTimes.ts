import { isListSegment } from '@/model/kinds';
import { recordsWhere } from '@/model/layeredMap';
import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, ListItem, NoteData } from '@/model/records';
import { clockPref } from '@/model/time/clockTime';
import { phoneDate } from '@/model/time/dottedTimes';
import { namesTime } from './namesTime';
import { type ItemTime, readItemTime } from './readItemTime';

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
