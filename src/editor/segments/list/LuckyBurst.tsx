import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import type { Millis } from '@/model/records';
import { useAccent, useTheme } from '@/theme/useTheme';
import { impactAsync } from '@/ui/haptics';
import { OVERLAY } from '@/ui/overlay';

const BURST_MS: Millis = 650;
const DISTANCE = 11;

/** Keyframes for each stroke: away from the middle, fading out on the way. */
const FLIGHTS = Array.from({ length: 6 }, (_, k) => {
  const angle = (k / 6) * 2 * Math.PI + 0.3;
  const at = (distance: number, opacity: number) => ({
    opacity,
    transform: [{ rotate: `${angle}rad` }, { translateX: distance }],
  });
  return css.keyframes({ from: at(0, 1), to: at(DISTANCE, 0) });
});

/** Six small strokes that fly off a lucky tick. */
export function LuckyBurst() {
  const { colors } = useTheme();
  const accent = useAccent();
  useEffect(() => void impactAsync('soft'), []);
  return (
    <View style={styles.over} aria-hidden>
      {FLIGHTS.map((flight, k) => (
        <Animated.View
          // biome-ignore lint/suspicious/noArrayIndexKey: a stroke is nothing but its place.
          key={k}
          style={[styles.stroke, { animationName: flight }]}
        >
          <Svg width={8} height={4}>
            <Path
              d="M.8 2.4q1.6-1.8 3.2 0t3.2 0"
              fill="none"
              stroke={k % 2 === 0 ? colors.highlight : accent}
              strokeWidth={1.4}
              strokeLinecap="round"
            />
          </Svg>
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  over: OVERLAY,
  stroke: {
    position: 'absolute',
    animationDuration: BURST_MS,
    animationFillMode: 'both',
    animationTimingFunction: 'ease-out',
  },
});
