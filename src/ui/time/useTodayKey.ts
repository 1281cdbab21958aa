import { useEffect, useState } from 'react';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';
import { followToday } from './followToday';

/** Today's key. It changes after midnight. */
export function useTodayKey(): DayKey {
  const [today, setToday] = useState(() => todayKey());
  useEffect(() => followToday(setToday), []);
  return today;
}
