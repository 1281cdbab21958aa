import { create } from 'zustand';
import type { DayKey } from '@/model/records';
import { todayKey } from '@/model/time/dayKey';

type ShownDay = {
  /** The day that Today shows. After midnight it is still the day before while the user writes in a note. */
  readonly dayKey: DayKey;
  readonly isToday: boolean;
  /** Whether a new day has begun since the application was opened. */
  readonly turned: boolean;
};

/** Only `followDays` changes it. */
export const useShownDay = create<ShownDay>(() => ({
  dayKey: todayKey(),
  isToday: true,
  turned: false,
}));
