import type { WeekStart } from '@/model/time/monthGrid';
import { readLocale } from '@/platform/locale';

/** The day on which the phone's weeks start. */
export function phoneWeekStart(): WeekStart {
  return readLocale().firstWeekday;
}
