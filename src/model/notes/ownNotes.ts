import { own } from '@/model/own';
import type { DayKey, NoteData } from '@/model/records';
import { blockIsEmpty } from './emptiness';
import { standsOnToday } from './noteLists';

/** The notes in a day's own list, top first. On Today pinned and received notes stand above it instead. */
export function ownNoteIds({ blocks, days }: NoteData, dayKey: DayKey, isToday: boolean): string[] {
  return (own(days, dayKey) ?? []).filter((id) => {
    const block = own(blocks, id);
    return block && !(isToday && standsOnToday(block));
  });
}

/** Whether a day with these notes has more on it than one that was just begun. */
export function isUnderWay({ blocks }: NoteData, ids: readonly string[]): boolean {
  const [first, second] = ids.map((id) => own(blocks, id));
  return second !== undefined || (first !== undefined && !blockIsEmpty(first));
}

/**
 * The move in the day's stored list that puts a note in the place of another one on the screen. The stored list can
 * also have notes between the two that the screen doesn't show. Null if one of the two no longer exists.
 */
export function moveOnDay(
  data: NoteData,
  dayKey: DayKey,
  id: string,
  target: string,
): { from: number; to: number } | null {
  const stored = own(data.days, dayKey) ?? [];
  const from = stored.indexOf(id);
  const to = stored.indexOf(target);
  return from < 0 || to < 0 ? null : { from, to };
}
