import { AccessibilityInfo } from 'react-native';
import { useReducedMotion as usePhoneReducedMotion } from 'react-native-reanimated';
import { create } from 'zustand';
import { useNotes } from '@/state/useNotes';

/**
 * The phone's setting if it has changed since the start. Reanimated's own hook only knows the one at the
 * start.
 */
const useChangedSetting = create<{ readonly reduces?: boolean }>(() => ({}));
AccessibilityInfo.addEventListener('reduceMotionChanged', (reduces) =>
  useChangedSetting.setState({ reduces }),
);

/** Whether the phone's settings or ours ask for less movement. Pass the result to the functions in motion.ts. */
export function useReducedMotion(): boolean {
  const atStart = usePhoneReducedMotion();
  const phone = useChangedSetting(({ reduces }) => reduces ?? atStart);
  const user = useNotes(({ settings }) => settings.reduceMotion || settings.lowSensory);
  return phone || user;
}
