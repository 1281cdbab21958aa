import { timeTyped } from '@/editor/edits/typedTimes';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { useLabelColumn } from '@/editor/rows/useLabelColumn';
import { proposedTime } from '@/model/plans/proposedTime';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { TimelineSegment } from '@/model/records';
import { showLabel } from '@/model/time/showLabel';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/time/useClockPref';
import { TimelineRows } from './TimelineRows';
import { NO_TIME } from './timelineProps';

/** What happens when. On its own day it shows where the day stands. */
export function TimelineView(view: SegmentViewProps<TimelineSegment>) {
  const { content } = useTheme();
  const pref = useClockPref();
  const { items } = view.seg;
  const settled = showTimelineLabels(
    items.map((row) => row.label),
    undefined,
    pref,
  );
  const times = items.map(({ id, label }, index) => (timeTyped(id) ? label : settled[index]) ?? '');
  const proposed = proposedTime(items);
  const firstHint = proposed ? showLabel(proposed, pref) : NO_TIME;
  const { column, measure } = useLabelColumn(
    times.map((time, index) => time || (index === 0 ? firstHint : NO_TIME)),
    [content.body, content.bodyBold],
  );
  return (
    <>
      {measure}
      <TimelineRows {...view} times={times} firstHint={firstHint} column={column} />
    </>
  );
}
