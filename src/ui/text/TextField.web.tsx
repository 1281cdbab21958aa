import { type ComponentProps, useLayoutEffect, useState } from 'react';
import { type FocusEvent, TextInput } from 'react-native';
import { after } from '@/platform/clock';

/**
 * React Native's field for browsers puts the caret where it was, and selects what is in it, only a moment
 * after it has the focus. A fast hand has typed by then: "123" would become "231", or "23".
 */
export function TextField({
  selectTextOnFocus,
  onFocus,
  ...field
}: ComponentProps<typeof TextInput>) {
  // Drawn again at once, the field has done all that it does late before anybody can type.
  const [, settle] = useState(false);
  useLayoutEffect(() => settle(true), []);

  const focused = (event: FocusEvent) => {
    onFocus?.(event);
    if (selectTextOnFocus) selectAll(event.target as unknown as HTMLInputElement);
  };
  return <TextInput {...field} onFocus={focused} />;
}

function selectAll(field: HTMLInputElement): void {
  const { value } = field;
  field.select();
  // A press puts the caret where it was only after the focus.
  after(0, () => {
    if (field === document.activeElement && field.value === value) field.select();
  });
}
