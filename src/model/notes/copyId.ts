import type { DayKey } from '@/model/records';

/** The id of a repeating note's copy. One for each schedule and day: two phones make the same note. */
export const copyId = (scheduleId: string, dayKey: DayKey) => `sch-${scheduleId}-${dayKey}`;

/** What the ids of all copies of a repeating note begin with. Null for the id of any other note. */
export const copySeries = (id: string): string | null =>
  id.startsWith('sch-') ? id.slice(0, -'2027-01-31'.length) : null;
