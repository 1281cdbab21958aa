import { ReducedMotionConfig, ReduceMotion } from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';

/** Calms every animation while the user asks for it here; else the phone's own setting counts. */
export function AppMotion() {
  const calm = useNotes(({ settings }) => settings.reduceMotion || settings.lowSensory);
  return calm ? <ReducedMotionConfig mode={ReduceMotion.Always} /> : null;
}
