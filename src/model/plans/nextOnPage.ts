import type { NoteData, Page, TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { pageTimeline, rowAfter, timelineMinutes } from './timelineMinutes';
import { pageTime } from './timelineTime';

/** The next row in the timeline of a page of today. */
export function nextRow(
  page: Page,
  rows: readonly TimelineRow[],
  now: Date,
): TimelineRow | undefined {
  const labels = rows.map(({ label }) => label);
  const time = pageTime(page, labels, now);
  if (!time) return undefined;
  return rows[rowAfter(timelineMinutes(time.labels, time.startHint), time.minute)];
}

/**
 * What comes next on a page of today, for widgets and notices. Empty when nothing does, and for a locked
 * page.
 */
export function nextOnPage(data: NoteData, page: Page, now: Date): string {
  const rows = page.locked ? null : pageTimeline(data, page);
  return visibleText((rows && nextRow(page, rows, now)?.text) ?? '').trim();
}
