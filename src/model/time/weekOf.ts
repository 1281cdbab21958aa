import type { DayKey } from '@/model/records';
import { addDays, parseDayKey } from './dayKey';

/** The week of a day, by its Monday: that day or the last one before it. */
export const weekOf = (dayKey: DayKey): DayKey =>
  addDays(dayKey, -((parseDayKey(dayKey).getDay() + 6) % 7));
