import { makeStyles } from '@/theme/makeStyles';
import { useTheme } from '@/theme/useTheme';
import { useUIFont } from '@/theme/useUIFont';
import { TextField } from '../text/TextField';
import type { TimeFieldProps } from './timeFieldProps';
import { useClockPref } from './useClockPref';
import { useTypedTime } from './useTypedTime';

/** A text field for a time, for the end of a row. See `useTypedTime`. */
export function TimeChip({ label, value, fallback, start, onChange }: TimeFieldProps) {
  useClockPref();
  const styles = themed(useTheme());
  const font = useUIFont();
  const typing = useTypedTime({ value: value || fallback, start, onChange });
  return <TextField aria-label={label} style={[font('500', 15, 20), styles.chip]} {...typing} />;
}

const themed = makeStyles(({ colors }) => ({
  chip: {
    width: 96,
    minHeight: 36,
    paddingHorizontal: 14,
    borderRadius: 18,
    textAlign: 'center',
    color: colors.text,
    backgroundColor: colors.subtle,
  },
}));
