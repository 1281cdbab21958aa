import { timeTyped } from '@/editor/edits/typedRows';
import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import { useLabelColumn } from '@/editor/rows/useLabelColumn';
import { showTimelineLabels } from '@/model/plans/timelineMinutes';
import type { TimelineSegment } from '@/model/records';
import { showTime } from '@/model/time/clockTime';
import { useTheme } from '@/theme/useTheme';
import { useClockPref } from '@/ui/time/useClockPref';
import { TimelineRows } from './TimelineRows';

/** Stands where a time isn't known yet. */
const TWO_PM = { hours: 14, minutes: 0 };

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
  const noTime = showTime(TWO_PM, pref);
  const { column, measure } = useLabelColumn(
    times.map((time) => time || noTime),
    [content.body, content.bodyBold],
  );
  return (
    <>
      {measure}
      <TimelineRows {...view} times={times} noTime={noTime} column={column} />
    </>
  );
}
