import { useWindowDimensions } from 'react-native';
import { windowHeight } from '@/platform/keyboard';

/** The window's full height, even while a keyboard covers a part of it. */
export function useWindowHeight(): number {
  useWindowDimensions(); // Re-renders when the height changes.
  return windowHeight();
}
