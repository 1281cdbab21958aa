import { useMemo } from 'react';
import { nowAppliesToday } from '@/model/plans/nowNext';
import { type TimelineTime, timelineTime } from '@/model/plans/timelineTime';
import type { Block, DayKey, Page } from '@/model/records';
import { addDays } from '@/model/time/dayKey';
import { useMinute } from '@/ui/time/useMinute';

/** Where a timeline of today stands, renewed every minute; null on any other day. */
export function useTimelineDay(
  block: Block,
  segId: string,
  page: Page | undefined,
  today: DayKey,
  labels: readonly string[],
): TimelineTime | null {
  const days = useMemo(
    () =>
      new Map(
        [-2, -1, 0]
          .map((offset) => addDays(today, offset))
          .map((day) => [day, nowAppliesToday(block, segId, page, day)] as const),
      ),
    [block, segId, page, today],
  );
  const now = useMinute([...days.values()].some(({ applies }) => applies));
  return timelineTime(labels, now, (day) => days.get(day) ?? { applies: false });
}
