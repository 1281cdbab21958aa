import { formatWeekdayDate } from '@/model/pages/pageDate';
import { showMoment } from '@/model/time/clockTime';
import { dayKeyFor, daysBetween } from '@/model/time/dayKey';
import { otherYear, weekdayLabels } from '@/model/time/formatDay';

/**
 * When an item reminds, as short as today allows. A weekday alone is one of the next six days.
 *
 *     reminderText(at, now) // '15:00', 'Thu 15:00' or 'Thu 15 Apr 15:00'
 */
export function reminderText(at: Date, now: Date): string {
  const day = dayKeyFor(at);
  const time = showMoment(at);
  const days = daysBetween(dayKeyFor(now), day);
  if (days === 0) return time;
  if (days <= 6) return `${weekdayLabels(0)[at.getDay()]} ${time}`;
  return `${formatWeekdayDate(day)}${otherYear(at, now)} ${time}`;
}
