import { blockIsEmpty } from '@/model/notes/emptiness';
import { blocksForDay } from '@/model/notes/noteOperations';
import type { DayKey } from '@/model/records';
import { formatDayMonthYear } from '@/model/time/formatDay';
import { useNotes } from '@/state/useNotes';
import { ask } from '@/ui/dialog/dialog';
import { deleteDayQuestion } from './deleteDayQuestion';

/** Deletes the day with its notes if the user agrees. */
export async function askToDeleteDay(day: DayKey): Promise<void> {
  const { data, deleteDay } = useNotes.getState();
  const notes = blocksForDay(data, day).filter((note) => !blockIsEmpty(note));
  const answer = await ask(`Delete ${formatDayMonthYear(day)}?`, deleteDayQuestion(notes), [
    { label: 'Cancel', kind: 'cancel' },
    { label: 'Delete Day', kind: 'destructive' },
  ]);
  if (answer === 'Delete Day') deleteDay(day);
}
