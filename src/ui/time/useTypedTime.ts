import { useState } from 'react';
import { formatClock } from '@/model/pages/pageDate';
import { typedTime } from '@/model/time/typedTime';
import type { TimeFieldProps } from './timeFieldProps';

type TypedTime = Pick<TimeFieldProps, 'start' | 'onChange'> & { readonly value: string };

/** Props for a text field that takes a time as people write it. Text that is no time is discarded. */
export function useTypedTime({ value, start, onChange }: TypedTime) {
  const [typed, setTyped] = useState<string | null>(null);
  const settle = () => {
    const time = typed === null ? null : typedTime(typed, start);
    if (time) onChange(time);
    setTyped(null);
  };
  return {
    value: typed ?? formatClock(value),
    selectTextOnFocus: true,
    onChangeText: setTyped,
    onBlur: settle,
    onSubmitEditing: settle,
  };
}
