import { withChanges } from '@/model/layeredMap';
import { withHalfDays } from '@/model/notices/withHalfDays';
import { own } from '@/model/own';
import type { Block, DayKey, Millis, NoteData } from '@/model/records';
import { standsOnToday } from './noteLists';
import { putOnDay } from './writtenOn';

/** Where a note stays when its day is deleted: in the Saved list, on Today, or nowhere. */
export function placeAfterDay(block: Block): 'saved' | 'today' | null {
  if (block.saved) return 'saved';
  return standsOnToday(block) ? 'today' : null;
}

/**
 * Deletes a day with its notes. Saved notes stay in the Saved list. Notes that Today shows at its top, such as pinned
 * ones, stay there and now belong to today.
 */
export function deleteDay(
  data: NoteData,
  dayKey: DayKey,
  today: DayKey,
  updatedAt: Millis,
): NoteData {
  const ids = own(data.days, dayKey);
  if (!ids) return data;
  const { [dayKey]: _deleted, ...others } = data.days;
  const kept = ids.map((id) => {
    const block = own(data.blocks, id);
    return [id, block && afterDay(block, today, updatedAt)] as const;
  });
  const moved = kept.flatMap(([id, block]) => (block && !block.standalone ? id : []));
  const days =
    moved.length > 0 ? { ...others, [today]: [...(own(others, today) ?? []), ...moved] } : others;
  return { ...data, blocks: withChanges(data.blocks, Object.fromEntries(kept)), days };
}

function afterDay(block: Block, today: DayKey, updatedAt: Millis): Block | undefined {
  const place = placeAfterDay(block);
  if (place === 'saved') return { ...block, standalone: true, updatedAt };
  return place === 'today' ? { ...putOnDay(withHalfDays(block), today), updatedAt } : undefined;
}
