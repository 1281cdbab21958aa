import { formatClock } from '@/model/pages/pageDate';
import { askForTime } from '@/platform/dateDialogs';
import { useAccent } from '@/theme/useTheme';
import { Chip } from '../Chip';
import type { TimeFieldProps } from './timeFieldProps';
import { useClockPref } from './useClockPref';

/** Chooses a time in the phone's own dialog. For the end of a row. */
export function TimeChip({ label, value, fallback, onChange }: TimeFieldProps) {
  useClockPref();
  const accent = useAccent();
  const time = value && formatClock(value);
  return (
    <Chip
      text={time || 'Add'}
      accessibilityLabel={`${label}, ${time || 'not set'}`}
      onPress={() => askForTime({ value: value || fallback, accent, onChange })}
    />
  );
}
