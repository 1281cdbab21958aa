import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { formatWeekday } from '@/model/time/formatDay';
import { makeBlock } from './makeBlock';
import { pinnedBlockIds, standsOnToday } from './noteLists';
import { blocksForDay, updateBlock } from './noteOperations';

const TITLE = 'Tomorrow';

/**
 * The pinned checklist for tomorrow: the one begun today, by a first tap or on another device, or else
 * a new one, which is yet to be added.
 */
export function tomorrowList(data: NoteData, today: DayKey, now: Millis): Block {
  const begun = blocksForDay(data, today).find(
    (block) => block.title === TITLE && block.pinned && standsOnToday(block),
  );
  return begun ?? { ...makeBlock('checklist', today, now), title: TITLE, pinned: true };
}

/** Such lists of days past take the name of the day they are for: it is no longer tomorrow. */
export const nameTomorrow = (data: NoteData, today: DayKey, now: Millis): NoteData =>
  pinnedBlockIds(data).reduce(
    (named, id) =>
      updateBlock(
        named,
        id,
        (block) =>
          block.title === TITLE && block.dayKey < today && !block.shared
            ? { ...block, title: formatWeekday(addDays(block.dayKey, 1)) }
            : block,
        now,
      ),
    data,
  );
