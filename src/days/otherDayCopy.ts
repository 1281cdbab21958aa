import { formatDayMonth } from '@/model/dayKey';
import type { DayKey } from '@/model/records';

/** What a day other than today says when it is empty, and below its last note. */
export function otherDayCopy(dayKey: DayKey, todayKey: DayKey, locale?: string) {
  const day = formatDayMonth(dayKey, locale);
  return dayKey > todayKey
    ? {
        emptyTitle: 'Nothing here yet',
        emptyLine: `What you write here will be on Today on ${day}.`,
        endLine: 'Here on Today when the day comes',
      }
    : {
        emptyTitle: 'A quiet day',
        emptyLine: `Nothing was written on ${day}.`,
        endLine: 'Notes you add here stay on this day',
      };
}
