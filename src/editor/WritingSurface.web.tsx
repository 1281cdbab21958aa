import { type MouseEvent, useCallback } from 'react';
import { View, type ViewProps } from 'react-native';

/** The mark by which the keyboard service knows what belongs to writing. */
const MARK = { dataSet: { writing: '' } };

/**
 * A part of the screen that belongs to writing: the open note, and the bars that help. A press here
 * takes the focus from the text field only when another field is pressed.
 */
export function WritingSurface(props: ViewProps) {
  const keepFocus = useCallback((event: MouseEvent) => {
    const pressed = event.target as HTMLElement;
    if (!pressed.closest('input, textarea, [contenteditable]')) event.preventDefault();
  }, []);
  const listeners = { onMouseDown: keepFocus };
  return <View {...props} {...MARK} {...listeners} />;
}
