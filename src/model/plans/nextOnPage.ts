import { coversDay } from '@/model/pages/pageDate';
import type { NoteData, Page } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { dayKeyFor } from '@/model/time/dayKey';
import { nextRow, pageTimeline } from './timelineMinutes';

/**
 * What comes next on a page of today, for whoever sees it from outside; empty when nothing does. Of
 * a locked page nothing is told.
 */
export function nextOnPage(data: NoteData, page: Page, now: Date): string {
  const { date, locked } = page;
  if (locked || !date || !coversDay(date, dayKeyFor(now))) return '';
  const rows = pageTimeline(data, page) ?? [];
  return visibleText(nextRow(rows, now, date.from)?.text ?? '').trim();
}
