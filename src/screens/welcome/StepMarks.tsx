import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { MINI_SQUIGGLE, MiniSquiggle } from '@/brand/MiniSquiggle';
import { useTheme } from '@/theme/useTheme';
import { bounce } from '@/ui/motion/motion';
import { SOFT_BOUNCE } from '@/ui/motion/motionCurves';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { INKED } from '@/ui/systemColours';
import { STEP_COUNT } from './steps';

export const stepName = (step: number) => `Step ${step + 1} of ${STEP_COUNT}`;

const DOT = 7;
/** The distance between two marks. */
const STRIDE = 22;
/** Larger than in a line of text, to stand out among the dots. */
const SQUIGGLE_SCALE = 1.35;

/**
 * A dot for each step. On the current one stands the squiggle instead, which moves from step to
 * step.
 */
export function StepMarks({ step }: { step: number }) {
  const { colors } = useTheme();
  const reduced = useReducedMotion();
  const place = useSharedValue(step * STRIDE);
  useEffect(() => {
    const to = step * STRIDE;
    place.set(reduced ? to : bounce(to, SOFT_BOUNCE));
  }, [place, reduced, step]);
  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: place.get() }, { scale: SQUIGGLE_SCALE }],
  }));
  return (
    <View accessible role="img" aria-label={stepName(step)} style={styles.row}>
      {Array.from({ length: STEP_COUNT }, (_, index) => (
        <View
          {...INKED}
          // biome-ignore lint/suspicious/noArrayIndexKey: a mark is nothing but its place.
          key={index}
          style={[styles.dot, { backgroundColor: colors.outline }, index === step && styles.gone]}
        />
      ))}
      <Animated.View style={[styles.squiggle, moved]}>
        <MiniSquiggle />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: STRIDE - DOT,
    height: 20,
  },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, opacity: 0.5 },
  gone: { opacity: 0 },
  squiggle: { position: 'absolute', left: (DOT - MINI_SQUIGGLE.width) / 2 },
});
