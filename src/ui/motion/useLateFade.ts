import { FadeIn, FadeOut, ReduceMotion } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { REDUCED_FADE_MS } from './motionCurves';
import { useReducedMotion } from './useReducedMotion';

const SHORT_FADE_IN = FadeIn.duration(REDUCED_FADE_MS).reduceMotion(ReduceMotion.Never);
const FADE_OUT = FadeOut.duration(REDUCED_FADE_MS).reduceMotion(ReduceMotion.Never);

/**
 * For what comes to a screen a moment after it, and asks for nobody's eyes at once:
 *
 *     <Animated.View {...useLateFade(300)} />
 */
export const useLateFade = (delay: Millis) => ({
  entering: useReducedMotion() ? SHORT_FADE_IN : FadeIn.duration(400).delay(delay),
  exiting: FADE_OUT,
});
