import { pageBlocks } from '@/model/pages/pages';
import type { Block, NoteData, Page, TimelineRow } from '@/model/records';
import { visibleText } from '@/model/text/inlineMarks';
import { rowAfter, timelineMinutes } from './timelineMinutes';
import { presentTimeline } from './timelineTime';

/** The next row in the timeline of a page of today. */
export function nextRow(blocks: readonly Block[], page: Page, now: Date): TimelineRow | undefined {
  const present = presentTimeline(blocks, page, now);
  if (!present) return undefined;
  const { labels, startHint, minute } = present.time;
  return present.rows[rowAfter(timelineMinutes(labels, startHint), minute)];
}

/**
 * What comes next on a page of today, for widgets and notices. Empty when nothing does, and for a locked
 * page.
 */
export function nextOnPage(data: NoteData, page: Page, now: Date): string {
  const next = page.locked ? undefined : nextRow(pageBlocks(data, page.id), page, now);
  return visibleText(next?.text ?? '').trim();
}
