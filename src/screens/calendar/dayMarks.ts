import { type DayStatus, dayStatus } from '@/model/notes/looseEnds';
import { dayHasContent } from '@/model/notes/noteLists';
import { pagesByDay } from '@/model/pages/pageOrder';
import type { DayKey, NoteData } from '@/model/records';
import { formatFullDate } from '@/model/time/formatDay';

export type DayMarks = {
  /** Whether its notes have open items or are all done; null without notes. */
  readonly notes: DayStatus | null;
  readonly hasPage: boolean;
};

export const dayMarks = (data: NoteData, day: DayKey): DayMarks => ({
  notes: dayHasContent(data, day) ? dayStatus(data, day) : null,
  hasPage: pagesByDay(data.pages).has(day),
});

/** What a screen reader says for a day: 'Tuesday 3 March 2026, has notes, still open'. */
export function dayLabel(day: DayKey, today: DayKey, { notes, hasPage }: DayMarks): string {
  const isPast = day < today;
  return [
    formatFullDate(day),
    day === today && 'today',
    notes && 'has notes',
    isPast && notes === 'open' && 'still open',
    isPast && notes === 'done' && 'all done',
    hasPage && 'has a page',
  ]
    .filter(Boolean)
    .join(', ');
}
