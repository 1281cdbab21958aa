import { useMemo } from 'react';
import { type NowNext, nowAppliesToday, timelineNow } from '@/model/plans/nowNext';
import type { Block, DayKey, Page, TimelineRow } from '@/model/records';
import { useMinute } from '@/ui/time/useMinute';

/** Where the day stands in a timeline of today, found out again every minute. */
export function useNowNext(
  block: Block,
  rows: readonly TimelineRow[],
  page: Page | undefined,
  today: DayKey,
): NowNext | null {
  const { applies, startHint } = useMemo(
    () => nowAppliesToday(block, page, today),
    [block, page, today],
  );
  const now = useMinute(applies);
  const labels = rows.map((row) => row.label);
  return applies ? timelineNow(labels, now, startHint) : null;
}
