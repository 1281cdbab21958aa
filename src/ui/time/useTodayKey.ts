import { useEffect, useState } from 'react';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { followToday } from './followToday';

/** Today, as long as it lasts. */
export function useTodayKey(): DayKey {
  const [today, setToday] = useState(() => todayKey());
  useEffect(() => followToday(setToday), []);
  return today;
}
