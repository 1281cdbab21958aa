import { DEFAULT_TEXT_TITLE } from '@/model/kinds';
import { blockPlainText } from '@/model/notes/plainText';
import { movedTitle } from '@/model/pages/moveNoteToPage';
import type { Block, DayKey, NoteData } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { formatDayMonth, formatDayMonthYear } from '@/model/time/formatDay';

const TITLES = 3;

export const historyDate = (day: DayKey, isToday: boolean): string =>
  isToday ? `Today · ${formatDayMonth(day)}` : formatDayMonthYear(day);

/** What a note is called where it isn't shown itself. */
export const titleOf = (note: Block): string =>
  visibleText(note.title).trim() || DEFAULT_TEXT_TITLE;

/** The titles of a day's notes, each once: 'Shopping · My Note'. */
export function titlesOf(notes: readonly Block[], pages: NoteData['pages']): string {
  const titles = notes.map((note) => (note.movedTo ? movedTitle(note, pages) : titleOf(note)));
  return [...new Set(titles)].slice(0, TITLES).join(' · ');
}

/** The beginning of a day's first note on one line: 'eggs, milk'. */
export const previewOf = ([first]: readonly Block[]): string =>
  first ? joinLines(blockPlainText(first).trim()) : '';

/** A line that ends as a sentence does needs no comma. */
const joinLines = (text: string) =>
  text.replace(/(\S)\s*\n\s*/g, (_, end: string) =>
    /[.,:;!?…]/.test(end) ? `${end} ` : `${end}, `,
  );
