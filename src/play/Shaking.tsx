import { type ReactNode, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from 'react-native-reanimated';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { useEffects } from './effects/effects';

/** Shakes its children when the user finishes several lists in a row. */
export function Shaking({ children }: { children: ReactNode }) {
  const reduced = useReducedMotion();
  const x = useSharedValue(0);
  useEffect(
    () =>
      useEffects.subscribe((effects, before) => {
        if (effects.shake === before.shake || reduced) return;
        const to = (place: number, duration = 60) => withTiming(place, { duration });
        x.set(withSequence(to(-10, 50), to(10), to(-7), to(5), to(0)));
      }),
    [reduced, x],
  );
  const style = useAnimatedStyle(() => ({
    // No transform at rest, because a transformed view changes what its absolutely positioned children refer to.
    transform: x.get() === 0 ? [] : [{ translateX: x.get() }],
  }));
  return <Animated.View style={[styles.fill, style]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
