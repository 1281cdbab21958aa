import { useMemo } from 'react';
import { type NowApplies, nowAppliesToday } from '@/model/plans/nowNext';
import type { Block, DayKey, Page } from '@/model/records';
import { useMinute } from '@/ui/time/useMinute';

/** A timeline of today comes with the time, renewed every minute. */
export type TimelineDay = NowApplies & { readonly now: Date };

export function useTimelineDay(block: Block, page: Page | undefined, today: DayKey): TimelineDay {
  const day = useMemo(() => nowAppliesToday(block, page, today), [block, page, today]);
  return { ...day, now: useMinute(day.applies) };
}
