import { StyleSheet, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useRuns } from '@/backdrops/moving/runs';
import { SCENE_H } from '../kit/skin';
import { Drawing } from '../stations/Drawing';
import { DISCO_BALL, FIGURE_BOX } from './figures';

const DROPS = 18;
const FALL_MS = 1000;

export function Rain({ width }: { width: number }) {
  const runs = useRuns();
  return (
    <View style={styles.scene}>
      {Array.from({ length: DROPS }, (_, k) => {
        const left = (37 * k) % Math.max(60, width);
        const phase = (0.137 * k) % 1;
        return (
          <Animated.View
            key={left}
            style={[
              styles.drop,
              { left },
              runs ? { ...FALL, animationDelay: -phase * FALL_MS } : { top: phase * SCENE_H },
            ]}
          />
        );
      })}
    </View>
  );
}

export function Disco() {
  const runs = useRuns();
  return (
    <View style={styles.scene}>
      <Animated.View style={[styles.light, runs && CHANGE]} />
      <View style={styles.ball}>
        <Drawing of={DISCO_BALL} box={FIGURE_BOX} width={64} />
      </View>
    </View>
  );
}

const FALLING = css.keyframes({
  from: { transform: [{ translateY: -10 }] },
  to: { transform: [{ translateY: SCENE_H }] },
});
const COLOURS = css.keyframes({
  '0%': { backgroundColor: '#22D3EE', opacity: 0.18 },
  '49%': { backgroundColor: '#22D3EE', opacity: 0.27 },
  '51%': { backgroundColor: '#EC4899', opacity: 0.27 },
  '100%': { backgroundColor: '#EC4899', opacity: 0.36 },
});

const FALL = {
  animationName: FALLING,
  animationDuration: FALL_MS,
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
} as const;
const CHANGE = {
  animationName: COLOURS,
  animationDuration: 600,
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

const styles = StyleSheet.create({
  scene: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  drop: {
    position: 'absolute',
    width: 3,
    height: 12,
    borderRadius: 1.5,
    backgroundColor: '#BFDBFE99',
  },
  light: {
    ...StyleSheet.absoluteFill,
    borderRadius: 14,
    backgroundColor: '#EC4899',
    opacity: 0.27,
  },
  ball: { alignItems: 'center' },
});
