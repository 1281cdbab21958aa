import type { WeekStart } from '@/model/time/monthGrid';

type PhoneLocale = {
  /** Such as "en-GB". */
  tag: string;
  /** Two capital letters, such as "GB"; null if unknown. */
  region: string | null;
  /** 0 for Sunday; Monday if unknown. */
  firstWeekday: WeekStart;
  hours: '12' | '24';
};

/** Call it again when the user returns: they may have changed these in the phone's settings. */
export type ReadLocale = () => PhoneLocale;
