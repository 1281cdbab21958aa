import { writeSegment } from '@/editor/edits/writeNote';
import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import { rollDate } from '@/model/pages/pageDate';
import { type TimelinePush, takeBackPush } from '@/model/plans/shiftTimeline';
import type { TimelineRef } from '@/model/plans/timelineMinutes';
import type { Page, PageDate, TimelineRow } from '@/model/records';
import { withRows } from '@/model/segmentRows';
import { useNotes } from '@/state/useNotes';

/** Writes the later times. A page of one day gets the next one too, when they run past midnight. */
export function pushPage(
  { id, date }: Page,
  { blockId, segId, rows }: TimelineRef,
  { rows: later, crossesMidnight }: TimelinePush,
): { undo(): void } {
  const writeRows = (change: (rows: readonly TimelineRow[]) => readonly TimelineRow[]) =>
    writeSegment(blockId, segId, (segment) =>
      segment.type === 'timeline' ? withRows(segment, change(segment.items)) : segment,
    );
  writeRows(() => later);
  const rolled = crossesMidnight && date && !date.end ? rollDate(date) : undefined;
  if (rolled) setDate(id, rolled);
  return {
    undo: () => {
      writeRows((now) => takeBackPush(now, rows, later));
      const dateNow = own(useNotes.getState().data.pages, id)?.date;
      if (rolled && isSame(dateNow, rolled)) setDate(id, date);
    },
  };
}

const setDate = (pageId: string, date?: PageDate) => useNotes.getState().setPageDate(pageId, date);
