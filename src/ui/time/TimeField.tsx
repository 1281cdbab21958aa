import { formatClock } from '@/model/pages/pageDate';
import { askForTime } from '@/platform/dateDialogs';
import { useAccent } from '@/theme/useTheme';
import { OutlinedField } from '../sheet/OutlinedField';
import type { TimeFieldProps } from './timeFieldProps';
import { useClockPref } from './useClockPref';

/** Chooses a time in the phone's own dialog. */
export function TimeField({ label, value, fallback, surface, onChange }: TimeFieldProps) {
  useClockPref();
  const accent = useAccent();
  return (
    <OutlinedField
      flex
      label={label}
      value={value ? formatClock(value) : ''}
      placeholder="Add"
      surface={surface}
      onPress={() => askForTime({ value: value ?? fallback, accent, onChange })}
    />
  );
}
