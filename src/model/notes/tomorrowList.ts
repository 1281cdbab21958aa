import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { makeBlock } from './makeBlock';
import { standsOnToday } from './noteLists';
import { blocksForDay } from './noteOperations';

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
