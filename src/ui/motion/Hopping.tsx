import { useEffect } from 'react';
import Animated, {
  Easing,
  makeMutable,
  useAnimatedStyle,
  withTiming,
} from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { HOP_START, hopOffset } from './hopCurve';
import { type HoppingProps, useHopHeight } from './hoppingProps';

/** Shared by everything that hops, so that it hops in step. */
const phase = makeMutable(0);
/** The number of mounted views that hop. */
let hopping = 0;

/** Makes its children hop now and then, in step with all other `Hopping` views. */
export function Hopping({ height, style, children }: HoppingProps) {
  return <Animated.View style={[style, useHopStyle(height)]}>{children}</Animated.View>;
}

function useHopStyle(height?: number) {
  const top = useHopHeight(height);

  useEffect(() => {
    hopping += 1;
    return () => {
      hopping -= 1;
    };
  }, []);

  return useAnimatedStyle(
    () => ({ transform: [{ translateY: hopOffset(phase.value) * top }] }),
    [top],
  );
}

/** Makes everything hop once. */
export function hop(duration: Millis): void {
  if (hopping === 0) return;
  phase.set(HOP_START);
  phase.set(withTiming(1, { duration, easing: Easing.linear }));
}

/** Ends a hop at once. */
export function land(): void {
  phase.set(0);
}
