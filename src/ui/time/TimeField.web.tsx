import { useState } from 'react';
import { formatClock } from '@/model/pages/pageDate';
import { typedTime } from '@/model/time/typedTime';
import { OutlinedField } from '../sheet/OutlinedField';
import type { TimeFieldProps } from './timeFieldProps';
import { useClockPref } from './useClockPref';

/** A time of day, typed the way people write it: "7pm", "19:00" or "1900". */
export function TimeField({ label, value, fallback, start, surface, onChange }: TimeFieldProps) {
  useClockPref();
  const [typed, setTyped] = useState<string | null>(null);
  const [justAdded, setJustAdded] = useState(false);

  if (!value) {
    const add = () => {
      setJustAdded(true);
      onChange(fallback);
    };
    return (
      <OutlinedField
        flex
        label={label}
        value=""
        placeholder="Add"
        surface={surface}
        onPress={add}
      />
    );
  }
  // What is no time leaves the field as it was.
  const settle = () => {
    const time = typed === null ? null : typedTime(typed, start);
    if (time) onChange(time);
    setTyped(null);
  };
  return (
    <OutlinedField
      flex
      label={label}
      value={typed ?? formatClock(value)}
      surface={surface}
      autoFocus={justAdded}
      selectTextOnFocus
      onChangeText={setTyped}
      onBlur={settle}
      onSubmitEditing={settle}
    />
  );
}
