import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { impactAsync } from '@/ui/haptics';
import { bounce } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

const feelIt = () => void impactAsync('medium');

/**
 * Returns a value that animates from 0 to 1 when a swipe passes the limit beyond which letting go
 * acts at once. A haptic tells the user so.
 */
export function useFullSwipe(displacement: SharedValue<number>, limit: number) {
  const reduced = useReducedMotion();
  const armed = useSharedValue(0);
  useAnimatedReaction(
    () => Math.abs(displacement.get()) > limit,
    (isArmed, wasArmed) => {
      if (wasArmed === null || isArmed === wasArmed) return;
      const goal = isArmed ? 1 : 0;
      armed.set(reduced ? goal : bounce(goal));
      if (isArmed) scheduleOnRN(feelIt);
    },
    [limit, reduced],
  );
  return armed;
}
