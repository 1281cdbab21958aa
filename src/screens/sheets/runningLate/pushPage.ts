import { writeSegment } from '@/editor/edits/writeNote';
import { isSame } from '@/model/isSame';
import { own } from '@/model/own';
import { rollDate } from '@/model/pages/pageDate';
import { pageBlocks } from '@/model/pages/pages';
import { type TimelinePush, takeBackPush } from '@/model/plans/shiftTimeline';
import type { TimelineRef } from '@/model/plans/timelineMinutes';
import type { NoteData, Page, PageDate, TimelineRow } from '@/model/records';
import { withRows } from '@/model/rows/segmentRows';
import { useNotes } from '@/state/useNotes';

/**
 * Writes the later times. When they run past midnight, a page of one day also gets the next day.
 */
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
  const rolled = crossesMidnight && date && !date.end ? changeDate(id, date, rollDate(date)) : null;
  return {
    undo: () => {
      writeRows((now) => takeBackPush(now, rows, later));
      rolled?.undo();
    },
  };
}

/**
 * Changes the date of a page. Its timelines follow the date, so undoing restores them, too, unless
 * they were edited since.
 */
function changeDate(pageId: string, from: PageDate, to: PageDate): { undo(): void } {
  const read = () => useNotes.getState().data;
  const { setPageDate } = useNotes.getState();
  const before = read();
  setPageDate(pageId, to);
  const after = read();
  return {
    undo: () => {
      const now = read();
      if (!isSame(own(now.pages, pageId)?.date, to)) return;
      setPageDate(pageId, from);
      for (const { id: blockId, segments } of pageBlocks(after, pageId)) {
        for (const followed of segments) {
          const earlier = segmentIn(before, blockId, followed.id);
          const isUntouched = isSame(segmentIn(now, blockId, followed.id), followed);
          if (earlier && earlier !== followed && isUntouched) {
            writeSegment(blockId, followed.id, () => earlier);
          }
        }
      }
    },
  };
}

const segmentIn = (data: NoteData, blockId: string, segId: string) =>
  own(data.blocks, blockId)?.segments.find(({ id }) => id === segId);
