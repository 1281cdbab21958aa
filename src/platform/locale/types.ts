import type { WeekStart } from '@/model/time/monthGrid';

type PhoneLocale = {
  /** Such as "en-GB". */
  tag: string;
  /** Two capital letters, such as "GB"; null when the phone names none. */
  region: string | null;
  /** 0 for Sunday; Monday when the phone names none. */
  firstWeekday: WeekStart;
  hours: '12' | '24';
};

/** Read again when the application returns: people change these in the phone's settings. */
export type ReadLocale = () => PhoneLocale;
