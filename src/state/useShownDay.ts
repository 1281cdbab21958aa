import { create } from 'zustand';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';

type ShownDay = {
  /** The day that Today shows. It is the day before while a note of that day is still being written. */
  readonly dayKey: DayKey;
  readonly isToday: boolean;
  /** A new day has begun since the application was opened. */
  readonly turned: boolean;
};

/** Only `followDays` changes it. */
export const useShownDay = create<ShownDay>(() => ({
  dayKey: todayKey(),
  isToday: true,
  turned: false,
}));
