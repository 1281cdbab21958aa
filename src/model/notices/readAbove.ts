import { perRecord } from '@/model/perRecord';
import type { Block, DayKey } from '@/model/records';
import { perLocale } from '@/model/text/phoneLocale';
import { dayAbove, dayRowAbove, headingAbove, isBelowEvening, listDay } from '@/model/time/listDay';

/** What the lines above an item say about it: those above its list, or an item such as 'Saturday'. */
type Above = {
  /** The day of the list. Null if it tells of the past. */
  readonly day: DayKey | null;
  readonly namesDay: boolean;
  /** Whether the nearest line names a day and nothing else. */
  readonly isOnlyDay: boolean;
  readonly isEvening: boolean;
  /** The first day of the week that they name. */
  readonly week: DayKey | null;
};

// The phone decides what "5/4" means.
const knownAbove = perLocale(() => perRecord((_: Block) => new Map<string, Above>()));

/** Reads the lines above an item that was written on that day. Cached, because all items of a list ask for it. */
export function readAbove(block: Block, segId: string, itemId: string, written: DayKey): Above {
  const cache = knownAbove()(block);
  const key = [segId, dayRowAbove(block, segId, itemId)?.item.id, written].join(' ');
  const known = cache.get(key);
  if (known) return known;
  const { isOver, isOnlyDay, week } = headingAbove(block, segId, written, itemId);
  const above = {
    // Below "Yesterday", it tells of the past. Below "Spoke to the bank yesterday", it is about today.
    day: isOver && isOnlyDay ? null : listDay(block, segId, written, itemId),
    namesDay: dayAbove(block, segId, written, itemId) !== null,
    isOnlyDay,
    isEvening: isBelowEvening(block, segId, itemId),
    week,
  };
  cache.set(key, above);
  return above;
}
