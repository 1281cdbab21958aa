import type { FocusEvent, MouseEvent } from 'react';
import { View } from 'react-native';
import { useUI } from '@/state/useUI';
import type { WritingSurfaceProps } from './writingSurfaceProps';

// A press takes the focus from the text field, unless the browser is told otherwise.
function keepFocus(event: MouseEvent): void {
  const pressed = event.target as HTMLElement;
  if (!pressed.closest('input, textarea, [contenteditable]')) event.preventDefault();
}

// Reached with the Tab key, a button takes the focus, and still works on the text it was taken from.
function rememberField(event: object): void {
  const { target, relatedTarget: left } = event as FocusEvent<HTMLElement, HTMLElement>;
  const focusedKey = left?.dataset.field;
  if (focusedKey && !target.dataset.field) useUI.setState({ focusedKey });
}

/** The keyboard service finds by this attribute what belongs to writing. */
const WRITING = { writing: '' };
const LIVE = { onMouseDown: keepFocus, onFocus: rememberField };

export function WritingSurface({ active = true, noteId, ...view }: WritingSurfaceProps) {
  const marks = { dataSet: { note: noteId, ...(active && WRITING) } };
  return <View {...view} {...marks} {...(active && LIVE)} />;
}
