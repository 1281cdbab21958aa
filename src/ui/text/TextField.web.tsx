import { type ComponentProps, useLayoutEffect, useState } from 'react';
import { type FocusEvent, TextInput } from 'react-native';
import { after } from '@/platform/clock';

/**
 * React Native's text input for browsers sets the caret and the selection only a moment after the focus. A user
 * who types at once would get "231" or "23" for "123".
 */
export function TextField({
  selectTextOnFocus,
  submitBehavior,
  onFocus,
  ...field
}: ComponentProps<typeof TextInput>) {
  // A second render right after the first makes the input do its late work before the user can type.
  const [, settle] = useState(false);
  useLayoutEffect(() => settle(true), []);

  const focused = (event: FocusEvent) => {
    onFocus?.(event);
    if (selectTextOnFocus) selectAll(event.target as unknown as HTMLInputElement);
  };
  // React Native for browsers knows only the older name of this property.
  const staysOnSubmit = submitBehavior === 'submit' && { blurOnSubmit: false };
  return <TextInput {...field} {...staysOnSubmit} onFocus={focused} />;
}

function selectAll(field: HTMLInputElement): void {
  const { value } = field;
  field.select();
  // A click sets the caret after the focus event, so select again.
  after(0, () => {
    if (field === document.activeElement && field.value === value) field.select();
  });
}
