import { perRecord } from '@/model/perRecord';
import type { Block, DayKey } from '@/model/records';
import { phoneDate } from '@/model/time/dottedTimes';
import { dayAbove, isBelowEvening, isBelowPast, listDay, weekAbove } from '@/model/time/listDay';

/** What the lines above a list say about its items. */
type Above = {
  /** The day of the list. Null if it tells of the past. */
  readonly day: DayKey | null;
  readonly namesDay: boolean;
  readonly isEvening: boolean;
  /** The first day of the week that they name. */
  readonly week: DayKey | null;
};

const knownAbove = perRecord((_: Block) => new Map<string, Above>());

/** Reads the lines above a list, whose items were written on that day. Cached, because all items of the list ask for it. */
export function readAbove(block: Block, segId: string, written: DayKey): Above {
  const lists = knownAbove(block);
  // The phone decides what "5/4" means.
  const { isMonthFirst, sign } = phoneDate();
  const key = `${segId} ${written} ${isMonthFirst} ${sign}`;
  const known = lists.get(key);
  if (known) return known;
  const above = {
    day: isBelowPast(block, segId, written) ? null : listDay(block, segId, written),
    namesDay: dayAbove(block, segId, written) !== null,
    isEvening: isBelowEvening(block, segId),
    week: weekAbove(block, segId, written),
  };
  lists.set(key, above);
  return above;
}
