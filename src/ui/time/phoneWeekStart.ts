import type { WeekStart } from '@/model/time/monthGrid';
import { readLocale } from '@/platform/locale';

/** The first day of the week in the phone's settings. */
export function phoneWeekStart(): WeekStart {
  return readLocale().firstWeekday;
}
