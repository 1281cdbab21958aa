import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { isLater, MORNING, timeOfDay } from '@/model/time/clockTime';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import { formatWeekday } from '@/model/time/formatDay';
import { makeBlock } from './makeBlock';
import { pinnedBlockIds, standsOnToday } from './noteLists';
import { blocksForDay, updateBlock } from './noteOperations';

const TITLE = 'Tomorrow';

/** In English on every phone: reminders read the day of an item from the title of its list. */
const titleFor = (dayKey: DayKey) => formatWeekday(dayKey, 'en');

/**
 * The pinned checklist for tomorrow: the one created this evening, maybe on another device, or else a new one that
 * isn't added yet. After midnight it is still the same evening, and "tomorrow" is the day that has just begun. So the
 * list is then named after that weekday.
 */
export function tomorrowList(data: NoteData, today: DayKey, now: Millis): Block {
  const isNight = isLater(MORNING, timeOfDay(now));
  const title = isNight ? titleFor(today) : TITLE;
  const evening = isNight ? [addDays(today, -1), today] : [today];
  const begun = evening
    .flatMap((dayKey) => blocksForDay(data, dayKey))
    .find((block) => block.title === title && block.pinned && standsOnToday(block));
  return begun ?? { ...makeBlock('checklist', today, now), title, pinned: true };
}

/**
 * Whether the day that a list calls "tomorrow" has come. If the user has given it that title again on a later day, they
 * always call it so.
 */
function hasCome({ dayKey, updatedAt }: Block, today: DayKey): boolean {
  const tomorrow = addDays(dayKey, 1);
  return tomorrow === today || (tomorrow < today && dayKeyFor(updatedAt) <= tomorrow);
}

/** Renames the "Tomorrow" lists of past days after the weekday they were for. */
export const nameTomorrow = (data: NoteData, today: DayKey, now: Millis): NoteData =>
  pinnedBlockIds(data).reduce(
    (named, id) =>
      updateBlock(
        named,
        id,
        (block) =>
          block.title === TITLE && hasCome(block, today) && !block.shared
            ? { ...block, title: titleFor(addDays(block.dayKey, 1)) }
            : block,
        now,
      ),
    data,
  );
