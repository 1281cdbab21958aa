import {
  ReducedMotionConfig,
  ReduceMotion,
  useReducedMotion as useReducedAtStart,
} from 'react-native-reanimated';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

/** Calms every animation while the user or the phone asks for it; the runtime knows only the start. */
export function AppMotion() {
  const reduced = useReducedMotion();
  if (reduced === useReducedAtStart()) return null;
  return <ReducedMotionConfig mode={reduced ? ReduceMotion.Always : ReduceMotion.Never} />;
}
