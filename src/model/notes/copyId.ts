import type { DayKey } from '@/model/records';

/** The id of a repeating note's copy. One for each schedule and day: two phones make the same note. */
export const copyId = (scheduleId: string, dayKey: DayKey) => `sch-${scheduleId}-${dayKey}`;
