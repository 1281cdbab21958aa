import type { MouseEvent } from 'react';
import { View } from 'react-native';
import type { WritingSurfaceProps } from './writingSurfaceProps';

// A press takes the focus from the text field, unless the browser is told otherwise.
function keepFocus(event: MouseEvent): void {
  const pressed = event.target as HTMLElement;
  if (!pressed.closest('input, textarea, [contenteditable]')) event.preventDefault();
}

/** By the mark the keyboard service knows what belongs to writing. */
const LIVE = { dataSet: { writing: '' }, onMouseDown: keepFocus };

export function WritingSurface({ active = true, ...view }: WritingSurfaceProps) {
  return <View {...view} {...(active && LIVE)} />;
}
