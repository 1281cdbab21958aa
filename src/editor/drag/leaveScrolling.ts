import type { PanGestureConfig } from 'react-native-gesture-handler';
import { canSwipe } from './canSwipe';

/**
 * A gesture that leaves it to the browser to scroll what it listens on, and to select text with a
 * mouse. The detector can be told that too, but forgets it whenever the gesture changes.
 */
export const leaveScrolling = (pan: PanGestureConfig): PanGestureConfig => {
  const browser = { touchAction: 'pan-y', userSelect: canSwipe() ? 'none' : 'auto' };
  return { ...pan, ...browser };
};
