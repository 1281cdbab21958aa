import { useState } from 'react';
import { OutlinedField } from '../sheet/OutlinedField';
import type { TimeFieldProps } from './timeFieldProps';
import { useClockPref } from './useClockPref';
import { useTypedTime } from './useTypedTime';

/** A text field for a time, as people write it: "7pm", "19:00" or "1900". */
export function TimeField({ label, value, fallback, start, surface, onChange }: TimeFieldProps) {
  useClockPref();
  const [justAdded, setJustAdded] = useState(false);
  const typing = useTypedTime({ value: value ?? fallback, start, onChange });
  if (value) {
    return <OutlinedField flex label={label} surface={surface} autoFocus={justAdded} {...typing} />;
  }
  const add = () => {
    setJustAdded(true);
    onChange(fallback);
  };
  return (
    <OutlinedField flex label={label} value="" placeholder="Add" surface={surface} onPress={add} />
  );
}
