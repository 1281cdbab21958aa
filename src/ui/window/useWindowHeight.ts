import { useWindowDimensions } from 'react-native';
import { windowHeight } from '@/platform/keyboard';

/** How high the window is, also while a keyboard covers half of it: what lies behind everything stays. */
export function useWindowHeight(): number {
  useWindowDimensions(); // Tells when it changes.
  return windowHeight();
}
