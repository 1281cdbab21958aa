import { todayKey } from '@/model/time/dayKey';
import { formatShortDate } from '@/model/time/formatDay';
import { askForDay } from '@/platform/dateDialogs';
import { useAccent } from '@/theme/useTheme';
import { OutlinedField } from '../sheet/OutlinedField';
import type { DayFieldProps } from './dayFieldProps';

/** Chooses a day in the phone's own calendar dialog. */
export function DayField({
  label = 'Date',
  placeholder = 'Pick a day',
  value,
  surface,
  onChange,
}: DayFieldProps) {
  const accent = useAccent();
  return (
    <OutlinedField
      label={label}
      value={value ? formatShortDate(value) : ''}
      placeholder={placeholder}
      surface={surface}
      onPress={() => askForDay({ value: value ?? todayKey(), accent, onChange })}
    />
  );
}
