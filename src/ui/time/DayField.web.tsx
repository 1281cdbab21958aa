import { formatShortDate } from '@/model/time/formatDay';
import type { DayFieldProps } from './dayFieldProps';
import { MonthPicker } from './MonthPicker';

/** Chooses a day from a month. */
export const DayField = ({ value, placeholder, onChange }: DayFieldProps) => (
  <MonthPicker
    start={value}
    onPick={onChange}
    hint={placeholder && (value ? formatShortDate(value) : placeholder)}
  />
);
