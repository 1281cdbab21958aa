import type { DayKey } from '@/model/records';

export type DayFieldProps = {
  value?: DayKey;
  /** The colour behind the field. */
  surface?: string;
  onChange: (day: DayKey) => void;
};
