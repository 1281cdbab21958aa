import type { DayFieldProps } from './dayFieldProps';
import { MonthPicker } from './MonthPicker';

/** A day, chosen from a month. */
export const DayField = ({ value, onChange }: DayFieldProps) => (
  <MonthPicker start={value} onPick={onChange} />
);
