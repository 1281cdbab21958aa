import { useEffect, useId, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { after, now } from '@/platform/clock';
import { useReducedMotion } from '@/ui/motion/useReducedMotion';
import { whileIdle } from '@/ui/motion/whileIdle';

type ShineProps = {
  /** From the start of one sweep to that of the next. */
  period?: Millis;
  /** The width of the band of light. */
  width?: number;
  /** The opacity of the band's middle, 0 to 1. */
  strength?: number;
  delay?: Millis;
};

const SWEEP_MS: Millis = 1100;

/** A band of light that sweeps over its parent again and again. The parent must clip it. */
export function Shine({ period = 4200, width = 70, strength = 0.35, delay = 0 }: ShineProps) {
  const id = useId();
  const sweeps = useSweeps(period, delay);
  if (useReducedMotion()) return null;
  return (
    <View style={styles.fill} aria-hidden>
      {/* The track reaches past both ends of the parent, so the band crosses it by 100 %. */}
      <Animated.View
        style={[styles.track, { left: -2 * width, right: -width }, sweeps > 0 && SWEEP[sweeps % 2]]}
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

/**
 * Counts the sweeps, and returns to 0 when one is interrupted. Between two sweeps only a timer runs: an
 * animation that pauses would still have every frame drawn.
 */
function useSweeps(period: Millis, delay: Millis): number {
  const [count, setCount] = useState(0);
  useEffect(
    () =>
      whileIdle(() => {
        let startedAt = Number.NEGATIVE_INFINITY;
        const sweep = () => {
          startedAt = now();
          setCount((last) => last + 1);
          cancel = after(period, sweep);
        };
        let cancel = after(delay, sweep);
        return () => {
          cancel();
          if (now() < startedAt + SWEEP_MS) setCount(0);
        };
      }),
    [period, delay],
  );
  return count;
}

/** Two nearly equal animations, used in turn: the same keyframes wouldn't start again. */
const SWEEP = ['100%', '100.01%'].map((end) => {
  const movedBy = (share: string) => ({ transform: [{ translateX: share }, { skewX: '-20deg' }] });
  return {
    animationName: css.keyframes({ '0%': movedBy('0%'), '100%': movedBy(end) }),
    animationDuration: SWEEP_MS,
    animationTimingFunction: 'ease-in-out',
  } as const;
});

const styles = StyleSheet.create({
  fill: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  track: { position: 'absolute', top: -20, bottom: -20 },
});
