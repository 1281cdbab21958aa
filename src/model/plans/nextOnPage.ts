import type { NoteData, Page, TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { pageTimeline, rowAfter, rowMinutes } from './timelineMinutes';
import { pageTime } from './timelineTime';

/** The row of its timeline that comes next on a page of today. */
export function nextRow(
  page: Page,
  rows: readonly TimelineRow[],
  now: Date,
): TimelineRow | undefined {
  const labels = rows.map(({ label }) => label);
  const time = pageTime(page, labels, now);
  return time ? rows[rowAfter(rowMinutes(rows, time.startHint), time.minute)] : undefined;
}

/**
 * What comes next on a page of today, for whoever sees it from outside; empty when nothing does. Of
 * a locked page nothing is told.
 */
export function nextOnPage(data: NoteData, page: Page, now: Date): string {
  const rows = page.locked ? null : pageTimeline(data, page);
  return visibleText((rows && nextRow(page, rows, now)?.text) ?? '').trim();
}
