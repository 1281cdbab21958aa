import {
  ReducedMotionConfig,
  ReduceMotion,
  useReducedMotion as useReducedAtStart,
} from 'react-native-reanimated';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/**
 * Turns reduced motion on and off while the application runs. The animation library only reads the phone's setting at
 * the start, and not the application's own.
 */
export function AppMotion() {
  const reduced = useReducedMotion();
  if (reduced === useReducedAtStart()) return null;
  return <ReducedMotionConfig mode={reduced ? ReduceMotion.Always : ReduceMotion.Never} />;
}
