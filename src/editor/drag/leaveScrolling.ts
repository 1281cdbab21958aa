import type { PanGestureConfig } from 'react-native-gesture-handler';

/**
 * Lets the browser scroll by an element with this gesture, and the style sheet decide whether its
 * text can be selected. The gesture detector has properties for that too, but loses them whenever
 * the gesture changes.
 */
export const leaveScrolling = (pan: PanGestureConfig): PanGestureConfig => {
  const browser = { touchAction: 'pan-y', userSelect: 'auto' };
  return { ...pan, ...browser };
};
