import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { ownNoteIds, placesOf } from './ownNotes';

/** Moves a note of the day to the place of another one. */
export function moveOnto(dayKey: DayKey, id = '', target = ''): void {
  const { data, moveBlock } = useNotes.getState();
  const places = placesOf(data, dayKey, id, target);
  if (places) moveBlock(dayKey, places.from, places.to);
}

/**
 * Moves a note past the one above (-1) or below it. That is the next one on screen: a step past a note
 * that isn't shown would look as if nothing had happened.
 */
export function moveBy(dayKey: DayKey, id: string, step: -1 | 1, isToday: boolean): void {
  const shown = ownNoteIds(useNotes.getState().data, dayKey, isToday);
  moveOnto(dayKey, id, shown[shown.indexOf(id) + step]);
}
