import type { PanGestureConfig } from 'react-native-gesture-handler';

/**
 * A gesture that leaves it to the browser to scroll what it listens on, and to the style sheet whether
 * text can be selected. The detector can be told that too, but forgets it whenever the gesture changes.
 */
export const leaveScrolling = (pan: PanGestureConfig): PanGestureConfig => {
  const browser = { touchAction: 'pan-y', userSelect: 'auto' };
  return { ...pan, ...browser };
};
