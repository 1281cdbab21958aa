import type { NotePlace } from '@/editor/column/notePlace';
import { moveOnDay, ownNoteIds } from '@/model/notes/ownNotes';
import type { DayKey } from '@/model/records';
import { useNotes } from '@/state/useNotes';
import { addNoteBelow } from './addNote';

/** What can be done with the notes that a day shows in its own list. */
export function dayPlace(dayKey: DayKey, isToday: boolean): NotePlace {
  const moveOnto = (id: string, target: string) => {
    const { data, moveBlock } = useNotes.getState();
    const move = moveOnDay(data, dayKey, id, target);
    if (move) moveBlock(dayKey, move.from, move.to);
  };
  return {
    moveOnto,
    // Moves past the next visible note: past a hidden one, nothing would seem to happen.
    moveBy: (id, step) => {
      const shown = ownNoteIds(useNotes.getState().data, dayKey, isToday);
      const target = shown[shown.indexOf(id) + step];
      return target === undefined ? null : () => moveOnto(id, target);
    },
    addBelow: (id) => addNoteBelow(dayKey, id),
  };
}
