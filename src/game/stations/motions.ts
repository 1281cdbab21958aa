import { useEffect } from 'react';
import {
  cancelAnimation,
  Easing,
  ReduceMotion,
  type SharedValue,
  useSharedValue,
  withRepeat,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { bounce } from '@/ui/motion/motion';

/** These animations also run with reduced motion, because the game can't be played without them. */
const reduceMotion = ReduceMotion.Never;

/** A value that moves from 0 to 1 and back without end, `duration` for each way. It stops while `rests` is true. */
export function useSway(duration: Millis, rests: boolean): SharedValue<number> {
  const sway = useSharedValue(0);
  useEffect(() => {
    if (rests) return;
    const easing = Easing.inOut(Easing.sin);
    sway.set(
      withSequence(
        reduceMotion,
        withTiming(0, { duration: 200, reduceMotion }),
        withRepeat(
          withTiming(1, { duration, easing, reduceMotion }),
          -1,
          true,
          undefined,
          reduceMotion,
        ),
      ),
    );
    return () => cancelAnimation(sway);
  }, [sway, duration, rests]);
  return sway;
}

/** Moves a value from 0 to 1 at constant speed. */
export function run(value: SharedValue<number>, duration: Millis): void {
  value.set(0);
  value.set(withTiming(1, { duration, easing: Easing.linear, reduceMotion }));
}

/** Moves a value to 1 and back to 0, to shake something that was hit. */
export function jolt(value: SharedValue<number>, duration: Millis = 50): void {
  value.set(withSequence(withTiming(1, { duration }), bounce(0)));
}
