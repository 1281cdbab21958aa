import type { DayKey } from '@/model/records';

export type DayFieldProps = {
  label?: string;
  /** Shown while no day is chosen, such as "Pick a day". */
  placeholder?: string;
  value?: DayKey;
  /** The colour behind the field. */
  surface?: string;
  onChange: (day: DayKey) => void;
};
