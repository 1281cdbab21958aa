import { recordsWhere } from '@/model/layeredMap';
import { own } from '@/model/own';
import { nowAppliesToday, timelineNow } from '@/model/plans/nowNext';
import { DAY } from '@/model/plans/timelineMinutes';
import { timelineTime } from '@/model/plans/timelineTime';
import type { Block, NoteData, Segment } from '@/model/records';
import { addDays, dayKeyFor } from '@/model/time/dayKey';
import type { FunEvent } from './FunEvent';

const runSheetRows = (segment: Segment) =>
  segment.type === 'timeline' && segment.items.length >= 2 ? segment.items : null;

const withRunSheet = recordsWhere((block: Block) => block.segments.some(runSheetRows));

/** An event for each of today's timelines whose last row has begun. */
export function wrapEvents({ blocks, pages }: NoteData, now: Date): FunEvent[] {
  return withRunSheet(blocks).flatMap((block) => {
    const page = own(pages, block.pageId ?? '');
    return block.segments.flatMap((segment) => {
      const labels = runSheetRows(segment)?.map(({ label }) => label) ?? [];
      const time = timelineTime(labels, now, (day) =>
        nowAppliesToday(block, segment.id, page, day),
      );
      const place = time && timelineNow(time.labels, time.minute, time.startHint);
      if (!place || place.now !== labels.length - 1 || place.next !== null) return [];
      // An evening may go on after midnight, but it is wrapped only once.
      const day = addDays(dayKeyFor(now), time.minute < DAY ? 0 : -1);
      const key = `wrap:${segment.id}:${day}`;
      return { key, message: 'That’s a wrap 🎬', once: true };
    });
  });
}
