import type { DayKey } from '@/model/records';
import { formatDaySeen } from '@/model/time/formatDay';

/** The texts of a day other than today: while it is empty, and below its last note. */
export function otherDayCopy(dayKey: DayKey, todayKey: DayKey, locale?: string) {
  const day = formatDaySeen(todayKey, dayKey, locale);
  return dayKey > todayKey
    ? {
        empty: {
          title: 'Nothing here yet',
          line: `What you write here will be on Today on ${day}.`,
        },
        endLine: 'Here on Today when the day comes',
      }
    : {
        empty: { title: 'A quiet day', line: `Nothing was written on ${day}.` },
        endLine: 'Notes you add here stay on this day',
      };
}
