import { useReducedMotion as usePhoneReducesMotion } from 'react-native-reanimated';
import { useNotes } from '@/state/useNotes';

/** Whether the phone or the user asks for less movement. Every motion preset takes the answer. */
export function useReducedMotion(): boolean {
  const phone = usePhoneReducesMotion();
  const user = useNotes(({ settings }) => settings.reduceMotion || settings.lowSensory);
  return phone || user;
}
