import { perRecord } from '@/model/perRecord';
import type { Block, DayKey, NoteData } from '@/model/records';
import { howMany } from '@/model/text/howMany';
import { addDays, parseDayKey } from '@/model/time/dayKey';
import { formatWeekday } from '@/model/time/formatDay';
import { blockIsEmpty } from './emptiness';
import { blocksForDay } from './noteOperations';
import { blockAllDone } from './writtenItems';

export type WeekRecap = {
  /** The Monday it began on. */
  readonly week: DayKey;
  readonly notes: number;
  readonly listsDone: number;
  readonly ticks: number;
  /** The weekday with the most notes, if there is one. */
  readonly busiest: string | null;
};

/** A week with fewer notes has nothing to tell. */
const LEAST_NOTES = 3;

/** Cached for each note, until the note is changed. */
const figuresOf = perRecord((block: Block) => ({
  counts: !block.pageId && !block.movedTo && !blockIsEmpty(block),
  isDone: blockAllDone(block),
  ticks: block.segments
    .flatMap((segment) => (segment.type === 'checklist' ? segment.items : []))
    .filter((item) => item.done && item.text.trim() !== '').length,
}));

/** A look back at the week on its Sunday, null on other days and once that week's was closed. */
export function weeklyRecap(
  data: NoteData,
  today: DayKey,
  closedWeek: DayKey | null,
): WeekRecap | null {
  if (parseDayKey(today).getDay() !== 0) return null;
  const week = addDays(today, -6);
  if (closedWeek === week) return null;

  const days = Array.from({ length: 7 }, (_, index) => {
    const dayKey = addDays(week, index);
    const notes = blocksForDay(data, dayKey).map(figuresOf);
    return { dayKey, notes: notes.filter(({ counts }) => counts) };
  });
  const notes = days.flatMap((day) => day.notes);
  if (notes.length < LEAST_NOTES) return null;

  const most = Math.max(...days.map((day) => day.notes.length));
  const [busiest, another] = days.filter((day) => day.notes.length === most);
  return {
    week,
    notes: notes.length,
    listsDone: notes.filter(({ isDone }) => isDone).length,
    ticks: notes.reduce((sum, { ticks }) => sum + ticks, 0),
    busiest: busiest && !another && most > 1 ? formatWeekday(busiest.dayKey, 'en') : null,
  };
}

/** '6 notes · 2 lists finished · busiest on Monday' */
export function recapLine({ notes, listsDone, ticks, busiest }: WeekRecap): string {
  const done =
    listsDone > 0
      ? `${howMany(listsDone, 'list')} finished`
      : ticks > 0 && `${howMany(ticks, 'thing')} ticked`;
  return [howMany(notes, 'note'), done, busiest && `busiest on ${busiest}`]
    .filter(Boolean)
    .join(' · ');
}
