import type { DayKey } from '@/model/records';

export type DayFieldProps = {
  label?: string;
  /** What is to be chosen, while nothing is. */
  placeholder?: string;
  value?: DayKey;
  /** The colour behind the field. */
  surface?: string;
  onChange: (day: DayKey) => void;
};
