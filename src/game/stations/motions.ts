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

/** Whoever wants less motion still wants to play: without this there is no game. */
const reduceMotion = ReduceMotion.Never;

/** From 0 to 1 and back, each way in so long, until it rests. */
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

/** From 0 to 1 at an even pace. */
export function run(value: SharedValue<number>, duration: Millis): void {
  value.set(0);
  value.set(withTiming(1, { duration, easing: Easing.linear, reduceMotion }));
}

/** Off its place and back: what was hit. */
export function jolt(value: SharedValue<number>, duration: Millis = 50): void {
  value.set(withSequence(withTiming(1, { duration }), bounce(0)));
}
