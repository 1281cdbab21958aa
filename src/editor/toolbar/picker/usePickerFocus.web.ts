import { type ComponentRef, useEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { WritingSurfaceProps } from '@/editor/field/writingSurfaceProps';
import { isTyped } from '../isTyped';
import { closePicker } from './picker';

/** Takes the focus into the picker. A typed character closes it and goes into the note. */
export function usePickerFocus(): WritingSurfaceProps['ref'] {
  const panel = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    // The picker still slides up from below the window: scrolling to it would move everything.
    (panel.current as unknown as HTMLElement | null)?.focus({ preventScroll: true });
    // Closing the picker focuses the field before the browser types the character, which then goes
    // there.
    const pressed = (event: KeyboardEvent) => {
      if (isTyped(event)) closePicker();
    };
    window.addEventListener('keydown', pressed);
    return () => window.removeEventListener('keydown', pressed);
  }, []);
  return panel;
}
