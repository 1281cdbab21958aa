import { type SharedValue, useAnimatedReaction, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { impactAsync } from '@/ui/haptics';
import { bounce } from '@/ui/motion/motion';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

const feelIt = () => void impactAsync('medium');

/**
 * Follows something that is swiped. The result runs from 0 to 1 once it is pulled beyond the limit,
 * where letting go acts at once, and the user feels that.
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
