import { FadeIn, FadeOut, ReduceMotion } from 'react-native-reanimated';
import type { Millis } from '@/model/records';
import { REDUCED_FADE_MS } from './motionCurves';
import { useReducedMotion } from './useReducedMotion';

const SHORT_FADE_IN = FadeIn.duration(REDUCED_FADE_MS).reduceMotion(ReduceMotion.Never);
const FADE_OUT = FadeOut.duration(REDUCED_FADE_MS).reduceMotion(ReduceMotion.Never);

/**
 * For something that appears on a screen a moment later, without drawing attention:
 *
 *     <Animated.View {...useLateFade(300)} />
 */
export const useLateFade = (delay: Millis) => ({
  entering: useReducedMotion() ? SHORT_FADE_IN : FadeIn.duration(400).delay(delay),
  exiting: FADE_OUT,
});
