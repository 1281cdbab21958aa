import { AccessibilityInfo } from 'react-native';
import { useReducedMotion as usePhoneReducedMotion } from 'react-native-reanimated';
import { create } from 'zustand';
import { useNotes } from '@/state/useNotes';

/** What the phone was switched to since the start, which is all that the animation runtime knows. */
const useSwitched = create<{ readonly reduces?: boolean }>(() => ({}));
AccessibilityInfo.addEventListener('reduceMotionChanged', (reduces) =>
  useSwitched.setState({ reduces }),
);

/** Whether the phone or the user asks for less movement. Every motion preset takes the answer. */
export function useReducedMotion(): boolean {
  const atStart = usePhoneReducedMotion();
  const phone = useSwitched(({ reduces }) => reduces ?? atStart);
  const user = useNotes(({ settings }) => settings.reduceMotion || settings.lowSensory);
  return phone || user;
}
