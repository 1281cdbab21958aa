import { useId, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';

type ShineProps = {
  /** From the start of one sweep to that of the next. */
  period?: Millis;
  /** Of the band of light. */
  width?: number;
  /** How bright the band's middle is, 0 to 1. */
  strength?: number;
  delay?: Millis;
};

const SWEEP_MS: Millis = 1100;

/** Light that passes over its parent again and again. The parent clips it to its own shape. */
export function Shine({ period = 4200, width = 70, strength = 0.35, delay = 0 }: ShineProps) {
  const id = useId();
  const across = useMemo(() => sweep(period), [period]);
  if (useReducedMotion()) return null;
  return (
    <View style={styles.fill} aria-hidden>
      {/* The track reaches past both ends of the parent, so the band crosses it by 100 %. */}
      <Animated.View
        style={[
          styles.track,
          { left: -2 * width, right: -width },
          {
            animationName: across,
            animationDuration: period,
            animationDelay: delay,
            animationIterationCount: 'infinite',
            animationTimingFunction: 'ease-in-out',
          },
        ]}
      >
        <Svg width={width} height="100%">
          <Defs>
            <LinearGradient id={id}>
              <Stop offset="0" stopColor="#FFFFFF" stopOpacity={0} />
              <Stop offset="0.5" stopColor="#FFFFFF" stopOpacity={strength} />
              <Stop offset="1" stopColor="#FFFFFF" stopOpacity={0} />
            </LinearGradient>
          </Defs>
          <Rect width="100%" height="100%" fill={`url(#${id})`} />
        </Svg>
      </Animated.View>
    </View>
  );
}

/** Across, and then a rest until the period is over. */
function sweep(period: Millis) {
  const movedBy = (share: string) => ({
    transform: [{ translateX: share }, { skewX: '-20deg' }],
  });
  return css.keyframes({
    '0%': movedBy('0%'),
    [`${(100 * SWEEP_MS) / period}%`]: movedBy('100%'),
    '100%': movedBy('100%'),
  });
}

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  track: { position: 'absolute', top: -20, bottom: -20 },
});
