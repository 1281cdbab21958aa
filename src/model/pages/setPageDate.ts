import { isSame } from '@/model/isSame';
import { updateSegment } from '@/model/notes/noteOperations';
import { own } from '@/model/own';
import type { Millis, NoteData, PageDate } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { followDate, relabelDays } from './dayRows';
import { pageBlocks, updatePage } from './pages';

/**
 * Gives the page a date, or takes it away. Rows named after its days move with it. With several days, the
 * page's first timeline gets a row for each, as long as nothing was planned in it.
 */
export function setPageDate(
  data: NoteData,
  pageId: string,
  date: PageDate | undefined,
  updatedAt: Millis,
): NoteData {
  const before = own(data.pages, pageId)?.date;
  const dated = updatePage(
    data,
    pageId,
    (page) => {
      if (isSame(page.date, date)) return page;
      const { date: _before, ...undated } = page;
      return date ? { ...undated, date } : undated;
    },
    updatedAt,
  );
  if (dated === data || !date) return dated;
  const followed = before ? followDate(dated, pageId, before, date, updatedAt) : dated;
  return addDayRows(followed, pageId, updatedAt);
}

/** Gives the first timeline of a page with several days a row for each, as long as nothing was planned in it. */
export function addDayRows(data: NoteData, pageId: string, updatedAt: Millis): NoteData {
  const date = own(data.pages, pageId)?.date;
  if (!date?.end) return data;
  for (const { id, segments } of pageBlocks(data, pageId)) {
    const timeline = segments.find((segment) => segment.type === 'timeline');
    if (!timeline) continue;
    const relabelled = withRows(timeline, relabelDays(timeline.items, date));
    return updateSegment(data, id, timeline.id, () => relabelled, updatedAt);
  }
  return data;
}
